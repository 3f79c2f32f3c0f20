import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { LeftToRight } from '@/core/text/LeftToRight';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { EmojiText } from '../html/EmojiText';
import { findLinks } from '../html/findLinks';
import { TextLink } from '../html/TextLink';
import { openProfile, openProfileOrOwnTab } from '../people/person';
import { mentionLabel, piecesOf, type StoredText } from './storedText';

interface Props extends StoredText, Omit<ComponentProps<typeof Text>, 'children'> {
  navigation: NavigationHandle;
  /** For posts and reviews: a mention of the current user opens the Profile tab. */
  opensOwnTab?: boolean;
  /** Rendered at the start of the first line, even without text, such as the stars of a review. */
  lead?: ReactNode;
}

/** User-written text with its mentions and URLs as links. Renders nothing for empty text. */
export function MentionText({
  text,
  mentions,
  navigation,
  opensOwnTab = false,
  lead,
  style,
  ...props
}: Props) {
  const stored = piecesOf({ text, mentions });
  const pieces = stored.length === 1 ? [text?.trim() ?? ''] : stored;
  if (!lead && pieces.every((piece) => piece === '')) return null;

  const open = opensOwnTab ? openProfileOrOwnTab : openProfile;
  const runs = pieces.flatMap<Run>((piece) =>
    typeof piece === 'string'
      ? findLinks(piece)
      : {
          text: mentionLabel(piece),
          onPress: () => piece.userID != null && open(piece.userID, navigation),
        },
  );

  return (
    <Text {...props} style={[styles.text, style]}>
      {lead}
      {runs.map((run, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: text runs have no other identity
        <RunText key={index} {...run} />
      ))}
    </Text>
  );
}

interface Run {
  text: string;
  address?: string;
  onPress?: () => void;
}

const RunText = ({ text, ...link }: Run) =>
  link.address || link.onPress ? (
    <TextLink {...link} style={styles.link}>
      <LeftToRight>{text}</LeftToRight>
    </TextLink>
  ) : (
    <EmojiText text={text} />
  );

const styles = StyleSheet.create({
  text: { ...textStyle('large-regular-headingBlack'), lineHeight: 20 },
  link: { color: colours.linkBlue },
});
