import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { getCategories } from '@/state/charts/LeaderboardActionCreators';
import type { LeaderboardCategory } from '@/state/charts/records';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import type { LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { useRequest } from '@/ui_kit/loading/useRequest';
import type { PageProps } from '../page';
import { categoryName } from './categoryName';
import { LeaderboardFrame } from './LeaderboardFrame';

/** The categories that have a chart. A category's chart opens with the period selected here. */
export function TopShowsByCategoryPage({ navigation }: PageProps<'TopShowsByCategoryPage'>) {
  const { categories, loadStatus } = useCategories();
  const open = (categoryKey: string) =>
    AppManager.gotoPage(navigablePages.SingleCategoryPage, { categoryKey }, false, navigation);
  return (
    <LeaderboardFrame
      headerText="Top shows by category"
      navigation={navigation}
      showToggleButton={false}
    >
      <RowList
        columns={3}
        loadStatus={loadStatus}
        empty={null}
        failure="The categories could not be loaded."
        keyOf={(_, index) => index}
        listContainerStyles={styles.content}
        placeholder={<TilePlaceholders />}
        renderRow={(category) => <Tile category={category} onPress={open} />}
        rows={categories}
      />
    </LeaderboardFrame>
  );
}

/**
 * The Search tab has usually loaded the categories, but a notification can open this page first.
 */
function useCategories(): { categories: LeaderboardCategory[]; loadStatus: LoadStatus } {
  const categories = useSelector(({ leaderboard }) => leaderboard.categoriesList);
  const isLoading = useSelector(({ leaderboard }) => leaderboard.loadingCategories);
  const loadStatus = useRequest(null, () => dispatch(getCategories()), categories.length > 0);
  return {
    categories: isLoading ? [] : categories,
    loadStatus: {
      ...loadStatus,
      state: isLoading ? 'loading' : categories.length > 0 ? 'ready' : loadStatus.state,
    },
  };
}

interface TileProps {
  category: LeaderboardCategory;
  onPress: (tag: string) => void;
}

const Tile = ({ category: { tag, image }, onPress }: TileProps) => (
  <PressArea aria-label={categoryName(tag) || tag} onPress={() => onPress(tag)} style={styles.tile}>
    <View style={styles.picture}>
      {image ? (
        <AppImage resizeMode="cover" source={{ uri: image }} style={styles.picture} />
      ) : null}
    </View>
    <Text numberOfLines={2} style={styles.name}>
      {categoryName(tag)}
    </Text>
  </PressArea>
);

const TilePlaceholders = () => (
  <Placeholders count={15} style={styles.grid}>
    <View style={styles.third}>
      <View style={styles.tile}>
        <Placeholder height={size} radius={radius} width={size} />
        <Placeholder height={15} width={80} />
      </View>
    </View>
  </Placeholders>
);

const size = AppManager.getPercentageWidth(29);
const radius = 12;

const styles = StyleSheet.create({
  content: { paddingHorizontal: AppManager.getPercentageWidth(2.5), paddingTop: CorValues.padding },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  third: { width: '33.33%' },
  // Leaves room for a two-line name, so that all rows have the same height.
  tile: { alignSelf: 'center', gap: 6, height: size + 56, width: size },
  picture: {
    backgroundColor: colours.backgroundGrey,
    borderRadius: radius,
    height: size,
    width: size,
  },
  name: { ...textStyle('large-bold-black'), lineHeight: 19 },
});
