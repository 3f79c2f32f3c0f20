import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, theme } from '@/core/theme';
import { findLinks, type Piece } from './findLinks';
import type { Run } from './parseHTML';
import { TextLink } from './TextLink';

export interface LinkedTextProps {
  style?: StyleProp<TextStyle>;
  /** Rendered inline after the text. */
  children?: ReactNode;
}

interface RunsProps {
  runs: (Piece & Partial<Run>)[];
  /** Called on a press on a link, in place of opening it. */
  onLinkPress?: () => void;
}

interface Props extends LinkedTextProps, Pick<RunsProps, 'onLinkPress'> {
  text: string;
  /**
   * Truncates the text to this many characters and joins its lines. A truncated link still opens
   * its full URL.
   */
  maxLength?: number;
}

/** Plain text whose URLs are links. */
export const LinkedText = ({ text, maxLength, style, children, ...links }: Props) => (
  <Text style={style}>
    <Runs runs={upTo(maxLength, findLinks(text))} {...links} />
    {children}
  </Text>
);

export const Runs = ({ runs, onLinkPress }: RunsProps) =>
  runs.map(({ text, address, isBold, isItalic }, index) => {
    const look = [isBold && styles.bold, isItalic && styles.italic, address && styles.link];
    // Text runs have no identity other than their index.
    return address ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: see above
      <TextLink address={address} key={index} onPress={onLinkPress} style={look}>
        {text}
      </TextLink>
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: see above
      <Text key={index} style={look}>
        {text}
      </Text>
    );
  });

function upTo(length: number | undefined, pieces: Piece[]): Piece[] {
  if (length === undefined) return pieces;
  let left = length;
  return pieces.flatMap((piece) => {
    // Half of a surrogate pair would render as a question mark.
    const whole = piece.text.slice(0, left).replace(/[\uD800-\uDBFF]$/, '');
    const text = whole.replace(/\s*\n\s*/g, ' ');
    left = Math.max(0, left - piece.text.length);
    return text ? { ...piece, text } : [];
  });
}

const { fonts, weights } = theme();

const styles = StyleSheet.create({
  bold: { fontFamily: fonts.bold, fontWeight: weights.bold },
  italic: { fontStyle: 'italic' },
  link: { color: colours.linkBlue },
});
