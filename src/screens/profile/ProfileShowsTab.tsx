import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { topLevel } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { images } from '@/ui_kit/images/images';
import { Carousel, CarouselPlaceholder } from '@/ui_kit/lists/Carousel';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { SectionHeading } from '@/ui_kit/lists/SectionHeading';
import { Pending } from '@/ui_kit/loading/Pending';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { useGrowingRecords } from '@/ui_kit/loading/useGrowingRecords';
import { SquareTile } from '@/ui_kit/tiles/SquareTile';
import { UnderHeader } from './UnderHeader';
import type { ViewProps } from './views';

const tileCount = 10;
const reading = { limit: tileCount };

/** A podcaster's latest episodes. */
export function ProfileShowsTab({ userID, isOwnAccount, navigation, ...scrolling }: ViewProps) {
  // Changes when the user claims a show or gives one up.
  const ownShows = useSelector(({ userProfileData }) =>
    isOwnAccount ? userProfileData?.claiming_podcasts?.map(({ id }) => id).join() : undefined,
  );
  const episodes = useGrowingRecords('episodesDataCache', {
    of: [userID, ownShows],
    step: tileCount,
    ask: (count) => APIManager.getPodcasterLatestEpisodeIDs.ask(userID, count),
    idsOf: (response) => response.episode_ids,
    reading,
  });
  useEffect(() => {
    if (isOwnAccount) APIManager.getHostingPodcastsList();
  }, [isOwnAccount]);

  // The grid also calls this, and may outlive this component when Android recreates its activity.
  const open = (episodeID: number) =>
    AppManager.gotoPage(navigablePages.episodeDetails, { episodeID }, false, topLevel);
  const viewAll = () =>
    AppManager.gotoPage(
      navigablePages.allEpisodes,
      {
        episodesToLoad: 'getPodcasterLatestEpisodeIDs',
        pageTitle: 'All podcaster episodes',
        onPress: open,
        userID,
      },
      false,
      navigation,
    );

  const withoutTiles =
    episodes.state === 'ready' ? (
      <EmptyState
        big
        heading="Coming soon..."
        imageBackgroundColour={colours.playedColor}
        imageSource={images['final-images/cartoon-microphone-icon.png']}
        style={styles.empty}
      />
    ) : (
      <Pending
        loadStatus={episodes}
        failure="The episodes could not be loaded."
        placeholder={tiles}
      />
    );

  return (
    <UnderHeader {...scrolling} style={styles.ground}>
      <SectionHeading
        link={{ title: 'More', onPress: viewAll, colour: colours.saveLightBlue }}
        title="Latest episodes"
      />
      {episodes.rows.length === 0 ? (
        withoutTiles
      ) : (
        <View>
          <Carousel
            items={episodes.rows}
            keyOf={({ id }) => id}
            renderItem={({ id, image, title, podcast_data }) => (
              <SquareTile
                coverImage={image}
                descriptionColour={colours.darkGrey}
                itemID={id}
                itemPressed={open}
                mainTitle={title}
                semiTitle={podcast_data?.title}
                style={styles.tile}
              />
            )}
          />
        </View>
      )}
    </UnderHeader>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: colours.backgroundGrey, paddingBottom: CorValues.padding },
  // The carousel already spaces the tiles.
  tile: { marginRight: 0 },
  empty: { alignSelf: 'center', maxWidth: 220, paddingVertical: CorValues.padding },
});

const { defaultImageHeight: cover } = CorValues;
const tiles = <CarouselPlaceholder tile={<Placeholder height={cover} width={cover} />} />;
