import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { Placeholder } from '../loading/Placeholder';
import { PersonName } from './PersonName';
import { PersonPicture } from './PersonPicture';
import { PersonRowLayout, personRowHeight } from './PersonRowLayout';
import { handleOf, nameOf, type Person, userTypeOf } from './person';

interface Props {
  person: Person;
  /** A press on the picture or the texts; as a rule it calls `openProfile`. */
  onPress?: (userID: number) => void;
  /** What the row says beside the name. With "both" the handle follows the name, over the bio. */
  shows?: 'bio' | 'handle' | 'both' | 'nothing';
  /** How many lines a handle below the name may take. */
  handleLines?: 1 | 2;
  /** An influencer's tick sits on the picture, not after the name. */
  tickOnPicture?: boolean;
  /** Only the texts take the press. */
  isPictureInert?: boolean;
  /** Its place in a ranked list. */
  position?: number;
  /** What stands at the end. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

const pictureSize = CorValues.mediumProfilePicSize;

/** Lets a handle break after its dots and underscores rather than before its last letter. */
const withBreaks = (handle: string) => handle.replace(/[._]/g, '$&\u200B');

/** Somebody in a list. */
export function PersonRow({
  person,
  onPress,
  shows = 'bio',
  handleLines = 1,
  tickOnPicture = false,
  isPictureInert = false,
  position,
  children,
  style,
}: Props) {
  const press = onPress && (() => onPress(person.user_id));
  const bio = person.user_bio?.trim();
  const handle = handleLines > 1 ? withBreaks(handleOf(person)) : handleOf(person);
  return (
    <PersonRowLayout
      below={{ bio, both: bio, handle, nothing: null }[shows]}
      lines={shows === 'handle' ? handleLines : 2}
      name={
        <PersonName
          isInfluencer={person.is_influencer && !tickOnPicture}
          userType={userTypeOf(person)}
        >
          {nameOf(person)}
          {shows === 'both' && handle !== '' && <Text style={styles.handle}>{` ${handle}`}</Text>}
        </PersonName>
      }
      onPress={press}
      picture={
        <PersonPicture
          hasTick={tickOnPicture}
          onPress={isPictureInert ? undefined : press}
          person={person}
          size={pictureSize}
        />
      }
      start={position !== undefined && <Text style={styles.position}>{position}</Text>}
      style={[styles.row, style]}
    >
      {children}
    </PersonRowLayout>
  );
}

interface PlaceholderProps {
  /** The size of what will stand at the end; null when nothing will. */
  end?: { width: number; height: number; radius?: number } | null;
  isRanked?: boolean;
  /** It stands in for a `UserListItem`, which is lower. */
  isSmall?: boolean;
  style?: StyleProp<ViewStyle>;
}

const followButton = { width: 100, height: 40 };
const positionWidth = 28;

export function PersonRowPlaceholder({
  end = followButton,
  isRanked = false,
  isSmall = false,
  style,
}: PlaceholderProps) {
  const size = isSmall ? CorValues.smallProfilePicSize : pictureSize;
  return (
    <PersonRowLayout
      name={
        <View style={styles.bars}>
          <Placeholder height={18} width="80%" />
          <Placeholder height={13} width="70%" />
        </View>
      }
      picture={<Placeholder height={size} radius={size / 2} width={size} />}
      start={isRanked && <Placeholder height={24} width={positionWidth} />}
      style={[!isSmall && styles.row, style]}
    >
      {end && <Placeholder radius={end.height / 2} {...end} />}
    </PersonRowLayout>
  );
}

const styles = StyleSheet.create({
  row: { height: personRowHeight },
  handle: textStyle('regular-regular-darkIconGrey'),
  position: {
    ...textStyle('regular-bold-headingBlack'),
    textAlign: 'center',
    width: positionWidth,
  },
  bars: { gap: 5 },
});
