import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { type LinkedTextProps, Runs } from './LinkedText';
import { parseHTML } from './parseHTML';

interface Props extends LinkedTextProps {
  html: string;
}

/** Renders HTML as native text: paragraphs, lists, emphasis and links. */
export function HtmlText({ html, style, children }: Props) {
  const blocks = parseHTML(html);
  if (blocks.length === 0) return <Text style={style}>{children}</Text>;

  return (
    <View style={styles.blocks}>
      {blocks.map(({ runs, marker, depth }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: paragraphs have no other identity
        <View key={index} style={[styles.block, { paddingLeft: 12 * depth }]}>
          {marker && <Text style={[style, styles.marker]}>{marker}</Text>}
          <Text style={[style, styles.text]}>
            <Runs runs={runs} />
            {index === blocks.length - 1 && children}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  blocks: { gap: 10 },
  block: { flexDirection: 'row' },
  marker: { minWidth: 18 },
  text: { flex: 1 },
});
