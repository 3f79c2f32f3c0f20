import { StyleSheet, View } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { controlHeight, postStyles } from './card/postStyles';

const Circle = ({ size }: { size: number }) => (
  <Placeholder height={size} radius={size / 2} width={size} />
);

/** `percent` is of the window's width. The bar shrinks if its row is narrower. */
const Bar = ({ percent, height = 15 }: { percent: number; height?: number }) => (
  <Placeholder height={height} style={styles.bar} width={AppManager.getPercentageWidth(percent)} />
);

export const PostPlaceholders = ({ count = 1 }: { count?: number }) => (
  <Placeholders count={count}>
    <View style={postStyles.card}>
      <View style={postStyles.header}>
        <Circle size={CorValues.mediumProfilePicSize} />
        <Bar percent={20} />
        <Bar percent={20} />
      </View>
      <Bar percent={20} />
      <View style={styles.box}>
        <View style={styles.row}>
          <Placeholder height={70} width={70} />
          <View style={styles.beside}>
            <Bar height={20} percent={64} />
            <View style={styles.row}>
              <Circle size={40} />
              <Bar height={25} percent={52} />
            </View>
          </View>
        </View>
        <Bar height={35} percent={85} />
        <View style={styles.row}>
          <Circle size={25} />
          <Bar percent={20} />
        </View>
      </View>
      <View style={[postStyles.bar, styles.foot]}>
        <Bar height={20} percent={25} />
        <Bar height={20} percent={25} />
        <Bar height={20} percent={25} />
      </View>
    </View>
  </Placeholders>
);

const styles = StyleSheet.create({
  bar: { flexShrink: 1, maxWidth: '100%' },
  box: {
    borderColor: colours.sectionBorderColor,
    borderRadius: CorValues.borderRadius,
    borderWidth: 1,
    gap: 10,
    padding: 10,
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: 10 },
  beside: { flex: 1, gap: 10 },
  foot: { alignContent: 'center', height: controlHeight },
});
