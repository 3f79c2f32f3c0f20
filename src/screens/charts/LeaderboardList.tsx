import { useIsFocused } from '@react-navigation/native';
import { type ReactElement, useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { chartSlot } from '@/state/slots';
import { RowList } from '@/ui_kit/lists/RowList';
import { useSlotCopy } from '@/ui_kit/loading/useSlot';
import { ChartRowPlaceholders } from './ChartRow';
import { periodIn, type TimePeriod } from './periods';
import { type Ranking, useRanking } from './useRanking';

interface Props<Row> {
  /** Returns the chart for the header's filters. */
  chartOf: (timePeriod: TimePeriod, isIndieOnly: boolean) => Ranking<Row>;
  /** `position` starts at 1. */
  renderRow: (row: Row, position: number) => ReactElement;
  /** Whether the rows end in a `RankChangeBox`. */
  hasRankings?: boolean;
}

/** The ranked list below a `LeaderboardHeader`. Reloads whenever a filter changes. */
export function LeaderboardList<Row>({ chartOf, renderRow, hasRankings = true }: Props<Row>) {
  const isFocused = useIsFocused();
  const timePeriod = useSelector(periodIn).name;
  const isIndieOnly = useSelector(({ leaderboard }) => leaderboard.isIndieOnly);

  // While this page is covered, the filters in the store belong to another page, so it keeps a
  // copy.
  const [shown, setShown] = useState({ timePeriod, isIndieOnly });
  if (isFocused && (shown.timePeriod !== timePeriod || shown.isIndieOnly !== isIndieOnly)) {
    setShown({ timePeriod, isIndieOnly });
  }

  const pageID = useId();
  const seen = useSlotCopy(chartSlot, pageID);
  const { rowsIn, load, keyOf } = chartOf(shown.timePeriod, shown.isIndieOnly);
  const ownChart: Ranking<Row> = {
    rowsIn: (state) => rowsIn(seen(state)),
    load: (page) => chartSlot.to(pageID, load(page)),
    keyOf,
  };
  const filters = [shown.timePeriod, shown.isIndieOnly];
  const { rows, loadStatus } = useRanking(ownChart, filters);

  return (
    <RowList
      loadStatus={loadStatus}
      empty={noRankings}
      failure="The rankings could not be loaded."
      // Remounts, so that another chart starts scrolled to the top.
      key={filters.join()}
      keyOf={keyOf}
      listContainerStyles={styles.content}
      morePlaceholder={<ChartRowPlaceholders count={2} hasRankChange={hasRankings} isRanked />}
      // `reload` shows the placeholders in place of the pull-to-refresh spinner.
      onRefresh={loadStatus.reload}
      placeholder={<ChartRowPlaceholders count={12} hasRankChange={hasRankings} isRanked />}
      renderRow={(row, index) => renderRow(row, index + 1)}
      rows={rows}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: CorValues.halfPadding },
  empty: { gap: CorValues.halfPadding, paddingHorizontal: CorValues.doublePadding },
  emptyText: { ...textStyle('large-regular-headingBlack'), textAlign: 'center' },
});

const noRankings = (
  <View style={styles.empty}>
    <Text style={styles.emptyText}>
      Unfortunately, there are no rankings in this category at the moment
    </Text>
    <Text style={styles.emptyText}>Please check back again later!</Text>
  </View>
);
