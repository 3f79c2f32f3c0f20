import { type ReactElement, useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Action } from 'redux';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { RowList } from '@/ui_kit/lists/RowList';
import { ChartRowPlaceholders } from './ChartRow';
import { periodIn, type TimePeriod } from './periods';
import { type Ranking, useRanking } from './useRanking';
import { useReloadKey } from './useReloadKey';

export interface Chart<Row> extends Ranking<Row> {
  clear: () => Action;
}

interface Rows<Row> {
  /** `position` starts at 1. */
  renderRow: (row: Row, position: number) => ReactElement;
  /** Whether the rows end in a `RankChangeBox`. */
  hasRankings?: boolean;
}

interface Props<Row> extends Rows<Row> {
  /** Returns the chart for the header's filters. */
  chartOf: (timePeriod: TimePeriod, isIndieOnly: boolean) => Chart<Row>;
}

/** The ranked list below a `LeaderboardHeader`. Remounts and reloads whenever a filter changes. */
export function LeaderboardList<Row>({ chartOf, ...rows }: Props<Row>) {
  const { reloadKey, isFocused, isLastFocused } = useReloadKey();
  const timePeriod = useSelector(periodIn).name;
  const isIndieOnly = useSelector(({ leaderboard }) => leaderboard.isIndieOnly);

  // While this page is covered, the filters in the store belong to another page, so it keeps a
  // copy.
  const [shown, setShown] = useState({ timePeriod, isIndieOnly });
  if (isFocused && (shown.timePeriod !== timePeriod || shown.isIndieOnly !== isIndieOnly)) {
    setShown({ timePeriod, isIndieOnly });
  }

  return (
    <ChartList
      {...rows}
      chart={chartOf(shown.timePeriod, shown.isIndieOnly)}
      isLastFocused={isLastFocused}
      key={[shown.timePeriod, shown.isIndieOnly, reloadKey].join()}
    />
  );
}

function ChartList<Row>({
  chart,
  isLastFocused,
  renderRow,
  hasRankings = true,
}: Rows<Row> & { chart: Chart<Row>; isLastFocused: () => boolean }) {
  const { rows, loadStatus } = useRanking(chart);
  const clearRows = useEffectEvent(() => {
    if (isLastFocused()) dispatch(chart.clear());
  });
  // Several charts share a store field, so a chart clears it on leaving. A layout effect does that
  // before the next chart requests its first page.
  useLayoutEffect(() => () => clearRows(), []);

  return (
    <RowList
      loadStatus={loadStatus}
      empty={noRankings}
      failure="The rankings could not be loaded."
      keyOf={chart.keyOf}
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
