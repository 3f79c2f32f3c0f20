import type { ComponentProps } from 'react';
import { Text } from '@/core/text/Text';

const symbols =
  '\u00A9\u00AE\u203C\u2049\u2122\u2139\u2190-\u21FF\u231A\u231B\u2328\u23CF\u23E9-\u23F3' +
  '\u23F8-\u23FA\u24C2\u25AA\u25AB\u25B6\u25C0\u25FB-\u25FE\u2600-\u27BF\u2934\u2935' +
  '\u2B05-\u2B07\u2B1B\u2B1C\u2B50\u2B55\u3030\u303D\u3297\u3299\u{10000}-\u{10FFFF}';
/** Matches adjacent emoji as one run, because a joined sequence may form a single glyph. */
const emoji = new RegExp(`((?:[#-9]\\uFE0F?\\u20E3|[${symbols}][\\uFE0F\\u200D]*)+)`, 'u');

interface Props extends Omit<ComponentProps<typeof Text>, 'children'> {
  text: string;
}

/** Text whose emoji use the system font: the app's font has none, or only colourless ones. */
export const EmojiText = ({ text, ...props }: Props) => (
  <Text {...props}>
    {text.split(emoji).map((run, index) =>
      index % 2 === 0 ? (
        run
      ) : (
        // biome-ignore lint/suspicious/noArrayIndexKey: text runs have no other identity
        <Text key={index} style={systemFont}>
          {run}
        </Text>
      ),
    )}
  </Text>
);

const systemFont = { fontFamily: 'System' };
