/*
 * Draws one section of search results from the route params, without searching again. The mode
 * selects the heading, the padding and the layout: podcasts become tiles, and other modes read
 * their episodes from the param named after the mode.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { CorValues } from '@/core/theme';
import { GreyPage } from '@/ui_kit/frames/GreyPage';
import type { PageProps } from '../page';
import { sectionHeadings } from './records';
import { EpisodeRows, ShowTiles } from './results/foundItems';

/**
 * Caps the tiles: of 100 shows the first 72 are drawn, while 10 shows are all drawn.
 */
const maxTiles = 72;

/** The "View all" page of one section of search results. The results come from the route params. */
export function SearchViewAllPage({ navigation, route }: PageProps<'SearchViewAllPage'>) {
  const { podcastResultsMode: mode = 'podcast', podcastResults = [] } = route.params;
  return (
    <GreyPage navigation={navigation} title={sectionHeadings[mode]}>
      <ScrollView contentContainerStyle={mode === 'podcast' ? styles.tiles : styles.rows}>
        {mode === 'podcast' ? (
          <ShowTiles navigation={navigation} shows={podcastResults.slice(0, maxTiles)} />
        ) : (
          <EpisodeRows episodes={route.params[`${mode}Results`] ?? []} navigation={navigation} />
        )}
      </ScrollView>
    </GreyPage>
  );
}

const styles = StyleSheet.create({
  tiles: { paddingVertical: CorValues.padding },
  rows: { paddingBottom: 50, paddingTop: 6 },
});
