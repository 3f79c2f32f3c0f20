import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { coverSize, rankChangeSize, leaderboardStyles as styles } from './leaderboardStyles';

interface Props {
  image?: string;
  title?: string;
  subtitle?: string;
  /** A duration or a date after the subtitle. The subtitle is truncated first. */
  fact?: string;
  onPress: () => void;
  /** The rank, in a ranked list. */
  position?: number;
  /** The image's width and height in points. */
  size?: number;
  /** Rendered at the end of the row, outside the pressable area. */
  children?: ReactNode;
}

/**
 * A cover with a title and subtitle: the row of every chart, and of the cards that preview a chart.
 */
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
            <Text numberOfLines={1} style={[styles.subtitle, styles.shrinks]}>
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
  /** Leaves room for the rank at the start of the row. */
  isRanked?: boolean;
  /** Leaves room for a `RankChangeBox` at the end of the row. */
  hasRankChange?: boolean;
}

export const ChartRowPlaceholder = ({
  size = coverSize,
  isRanked,
  hasRankChange,
}: PlaceholderProps) => (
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
    {hasRankChange && (
      <Placeholder height={rankChangeSize} style={styles.mark} width={rankChangeSize} />
    )}
  </View>
);

export const ChartRowPlaceholders = ({ count, ...row }: PlaceholderProps & { count: number }) => (
  <Placeholders count={count}>
    <ChartRowPlaceholder {...row} />
  </Placeholders>
);
