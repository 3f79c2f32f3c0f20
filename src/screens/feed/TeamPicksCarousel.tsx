import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { type NavigationHandle, topLevel } from '@/core/navigation';
import { dispatch, getState, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { getSonaveraRecommendEpisodes } from '@/state/discovery/SearchActionCreators';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { Carousel } from '@/ui_kit/lists/Carousel';
import { SquareTile } from '@/ui_kit/tiles/SquareTile';

const title = 'Sonavera Team picks';

/**
 * Episodes recommended by the Sonavera team, shown between posts. Renders nothing while there are
 * none.
 */
export function TeamPicksCarousel({ navigation }: { navigation: NavigationHandle }) {
  const picks = useSelector(({ search }) => search.sonaveraRecommendedEpisodes);
  useEffect(() => {
    const isEmpty = getState().search.sonaveraRecommendedEpisodes.length === 0;
    if (isEmpty) dispatch(getSonaveraRecommendEpisodes());
  }, []);
  if (picks.length === 0) return null;

  // The grid also calls this, and may outlive this component when Android recreates its activity.
  const openEpisode = (episodeID: number) =>
    AppManager.gotoPage(navigablePages.episodeDetails, { episodeID }, false, topLevel);
  const viewAll = () =>
    AppManager.gotoPage(
      navigablePages.allEpisodes,
      { episodesToLoad: 'getAdminRecommendedEpisodeIDs', pageTitle: title, onPress: openEpisode },
      false,
      navigation,
    );

  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <View style={[CommonStyles.mediumBadge, styles.badge]}>
          <ScaledIcon
            size={CorValues.tabHeaderIconSize}
            source={images['final-images/headphones-icon-black.png']}
          />
        </View>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <PressArea aria-label={`View all: ${title}`} hitSlop={14} onPress={viewAll}>
          <Text style={textStyle('large-regular-headingBlack')}>View all</Text>
        </PressArea>
      </View>
      <Carousel
        items={picks}
        keyOf={({ episode_id }) => episode_id}
        renderItem={(pick) => (
          <SquareTile
            coverImage={pick.image}
            descriptionColour={colours.textBlack}
            itemID={pick.episode_id}
            itemPressed={openEpisode}
            mainTitle={pick.parent_podcast_title}
            semiTitle={pick.title}
            style={styles.tile}
          />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    backgroundColor: colours.backgroundGrey,
    borderBottomColor: colours.defaultGrey,
    borderBottomWidth: 4,
    height: 300,
  },
  header: { alignItems: 'center', flexDirection: 'row', gap: 10, padding: CorValues.padding },
  badge: { backgroundColor: colours.yellow },
  title: { ...textStyle('extraLarge-bold-black'), flex: 1 },
  // The carousel adds the spacing between tiles.
  tile: { marginRight: 0 },
});
