import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { dispatch, getState, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { alerts } from '@/platform/alerts';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { clearDownloadQueue } from '@/state/catalogue/EpisodeActionCreators';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { GreyPage } from '@/ui_kit/frames/GreyPage';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { DownloadRow } from './DownloadRow';
import { type DownloadsRow, downloadRows } from './downloadRows';

/** The downloaded episodes, grouped by show. Works offline. */
export function AllDownloadsPage({ navigation }: PageProps<'AllDownloadsPage'>) {
  const rows = downloadRows(useSelector((state) => state.downloadedEpisodesDataCache));
  useEffect(deleteIncompleteDownloads, []);
  return (
    <>
      <GreyPage
        navigation={navigation}
        action={
          <PressArea hitSlop={14} onPress={askToClear}>
            <Text style={styles.clear}>Clear all</Text>
          </PressArea>
        }
        title="All downloads"
      >
        {rows.length > 0 ? (
          <LoadMoreList
            dataList={rows}
            keyExtractor={keyOf}
            listContainerStyles={styles.content}
            renderRow={renderRow}
          />
        ) : (
          <EmptyState
            heading="No downloads yet?"
            imageBackgroundColour={colours.introduceIconColour}
            imageSource={images['final-images/nodownloads-icon.png']}
            style={styles.empty}
            subTitle="You can download an episode to listen to it offline."
          />
        )}
      </GreyPage>
      <HomeTabBar navigation={navigation} />
    </>
  );
}

function deleteIncompleteDownloads(): void {
  for (const podcastID of Object.keys(getState().downloadedEpisodesDataCache ?? {})) {
    AppManager.deleteIncompleteEpisodeDownloads(podcastID);
  }
}

function deleteAll(): void {
  // First, since the next download starts as soon as the running one is deleted.
  dispatch(clearDownloadQueue());
  APIManager.deleteAllDownloadedEpisodes();
}

const askToClear = () =>
  alerts.show({
    title: 'Delete podcasts',
    message: 'Are you sure you want to delete all downloaded podcasts?',
    buttons: [
      { text: 'Yes, delete them', onPress: deleteAll },
      { text: 'Cancel', isCancel: true },
    ],
  });

const keyOf = ({ podcastID, episode }: DownloadsRow) => `${podcastID} ${episode?.id ?? 'heading'}`;

const renderRow = (row: DownloadsRow) =>
  row.episode ? (
    <DownloadRow episode={row.episode} podcastID={row.podcastID} />
  ) : (
    <View style={styles.show}>
      <Text numberOfLines={1} role="heading" style={styles.heading}>
        {row.heading}
      </Text>
    </View>
  );

const { halfPadding, padding } = CorValues;

const styles = StyleSheet.create({
  clear: textStyle('regular-regular-headingBlack'),
  content: { paddingBottom: padding },
  empty: { flex: 1 },
  show: {
    borderBottomColor: colours.iconGrey,
    borderBottomWidth: StyleSheet.hairlineWidth,
    marginHorizontal: padding,
    paddingBottom: halfPadding,
    paddingTop: 20,
  },
  heading: textStyle('extraLarge-bold-black'),
});
