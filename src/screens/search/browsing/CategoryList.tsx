/*
 * Lists podcast categories as rows, either all of them or a short selection with a heading. The
 * single prop resultsQty switches between the two forms. Rows and the "View all" link navigate
 * through AppManager.gotoPage with the handle passed in, so the list keeps no state of its own.
 */
import { StyleSheet, View } from 'react-native';
import { podcastTags } from '@/core/constants/labels';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import type { PodcastTag } from '@/core/navigation/params';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { SectionHeading } from '@/ui_kit/lists/SectionHeading';
import { resultRow } from '../SearchResultStyles';

interface Props {
  navigation: NavigationHandle;
  /** Limits the number of categories, and adds a heading with a "View all" link. */
  resultsQty?: number;
}

/**
 * Taken from the label table, so a tag added there gets a row here as well. The cast is needed
 * because Object.keys is typed as returning plain strings.
 */
const tags = Object.keys(podcastTags) as PodcastTag[];

/** The podcast categories. A row opens the shows of that category. */
export function CategoryList({ navigation, resultsQty }: Props) {
  const viewAll = () =>
    AppManager.gotoPage(navigablePages.allPodcastCategoriesPage, {}, false, navigation);
  // With resultsQty at 5, the slice below keeps the first five tags and the heading appears. When
  // it is undefined, slice runs to the end and the heading is left out.
  return (
    <View style={resultsQty ? styles.first : styles.all}>
      {resultsQty !== undefined && (
        <SectionHeading
          link={{ title: 'View all', onPress: viewAll }}
          title="Podcasts by category"
        />
      )}
      {tags.slice(0, resultsQty).map((currentTag) => (
        <PressArea
          key={currentTag}
          onPress={() =>
            AppManager.gotoPage(navigablePages.discoverPodcasts, { currentTag }, false, navigation)
          }
          style={styles.row}
        >
          <Text style={styles.label}>{podcastTags[currentTag]}</Text>
          <ScaledIcon
            size={1.2 * CorValues.headerIconSize}
            source={images['final-images/forward-arrow-icon.png']}
          />
        </PressArea>
      ))}
    </View>
  );
}

/**
 * The label's flex takes up the free width of the row, which pushes the arrow to the right edge.
 */
const styles = StyleSheet.create({
  first: { paddingBottom: 24 },
  all: { paddingBottom: 70 },
  row: { ...resultRow, height: 52 },
  label: { ...textStyle('large-regular-black'), flex: 1 },
});
