import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { coverSize, markSize, leaderboardStyles as styles } from './leaderboardStyles';

interface Props {
  image?: string;
  title?: string;
  subtitle?: string;
  /** Follows the subtitle, which is cut short first: a length or a date. */
  fact?: string;
  onPress: () => void;
  /** Its place in a ranked list. */
  position?: number;
  /** Points of the picture. */
  size?: number;
  /** What stands at the end, outside of what can be pressed. */
  children?: ReactNode;
}

/** A cover with two texts: the row of every chart, and of the cards that lead to one. */
export function ChartRow(props: Props) {
  const { image, title, subtitle, fact, onPress, position, size = coverSize, children } = props;
  const square = { borderRadius: CorValues.borderRadius, height: size, width: size };
  return (
    <View style={styles.row}>
      {position !== undefined && <Text style={styles.rank}>{position}</Text>}
      <PressArea onPress={onPress} style={styles.item}>
        <View style={square}>
          {image ? <AppImage resizeMode="cover" source={{ uri: image }} style={square} /> : null}
        </View>
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <View style={styles.line}>
            <Text numberOfLines={1} style={[styles.subtitle, styles.yielding]}>
              {subtitle}
            </Text>
            {fact ? (
              <Text style={[styles.subtitle, styles.whole]}>{subtitle ? ` • ${fact}` : fact}</Text>
            ) : null}
          </View>
        </View>
      </PressArea>
      {children ? <View style={styles.mark}>{children}</View> : null}
    </View>
  );
}

interface PlaceholderProps {
  size?: number;
  /** The rows will begin with their place. */
  isRanked?: boolean;
  /** They will end in a `RankChangeBox`. */
  hasMark?: boolean;
}

export const ChartRowPlaceholder = ({ size = coverSize, isRanked, hasMark }: PlaceholderProps) => (
  <View style={styles.row}>
    {isRanked && (
      <View style={{ width: styles.rank.width }}>
        <Placeholder height={12} width={12} />
      </View>
    )}
    <View style={styles.item}>
      <Placeholder height={size} width={size} />
      <View style={styles.texts}>
        <Placeholder height={25} width="95%" />
        <Placeholder height={15} width="68%" />
      </View>
    </View>
    {hasMark && <Placeholder height={markSize} style={styles.mark} width={markSize} />}
  </View>
);

export const ChartRowPlaceholders = ({ count, ...row }: PlaceholderProps & { count: number }) => (
  <Placeholders count={count}>
    <ChartRowPlaceholder {...row} />
  </Placeholders>
);
