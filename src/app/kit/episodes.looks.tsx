import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { dispatch } from '@/core/store';
import { DownloadButton } from '@/player/episodes/DownloadButton';
import { EpisodeRow } from '@/player/episodes/EpisodeRow';
import { ListenersSummary } from '@/player/episodes/ListenersSummary';
import { RatingBadge } from '@/player/episodes/RatingBadge';
import { putDownloadEntry } from '@/server/downloads/entries';
import {
  addItemInDownloadQueue,
  setEpisodesLoading,
  startDownloadingEpisode,
} from '@/state/catalogue/EpisodeActionCreators';
import { setCurrentPodcastID } from '@/state/catalogue/PodcastActionCreators';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import type { Look } from './Look';
import { missingPicture, pictures } from './sampleImages';

const [first = '', second = '', third = ''] = pictures;

const styles = StyleSheet.create({
  column: { gap: 20, padding: 16 },
  line: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: 24, padding: 16 },
  row: { marginHorizontal: 16, marginVertical: 10 },
  screen: { height: 700 },
});

const usual = {
  episodeID: 1,
  podcastID: 1,
  audioURL: 'https://audio.example/1.mp3',
  primaryTitle: 'The last train',
  secondaryTitle: 'The Long Way Home',
  displayImage: { uri: first },
  publishedDate: '2026-05-07T06:30:00',
  playingEpisodeDuration: 2730,
  description:
    '<p>Four stations, one night, and everybody who missed the last train.</p><p>With <b>Omar Reyes</b> &amp; friends.</p>',
  episodeRatingAverage: 4.25,
  numOfRatings: 12,
  friendListenCount: 5,
  friendsListenedUserImages: [second, third],
};

const long = 'A title that goes on for longer than any phone has room for in one line';

/** Fakes finished, running and queued downloads in the store, without downloading anything. */
function Downloads({ children }: { children: ReactNode }) {
  useEffect(() => {
    const entry = { downloadURL: '', downloadStartTime: 0, apiConnectionCount: 0 };
    putDownloadEntry(1, 901, { ...entry, downloadPercentage: 1, downloadCompleted: true });
    putDownloadEntry(1, 902, { ...entry, downloadPercentage: 0.35 });
    dispatch(startDownloadingEpisode());
    for (const episodeID of [902, 903]) {
      dispatch(addItemInDownloadQueue({ audioURL: 'some', podcastID: 1, episodeID }));
    }
  }, []);
  return children;
}

function Loading({ children }: { children: ReactNode }) {
  useEffect(() => {
    dispatch(setCurrentPodcastID(99));
    dispatch(setEpisodesLoading(true));
  }, []);
  return children;
}

const ListedRow = ({ item }: { item: number }) => (
  <EpisodeRow
    {...usual}
    displayImage={{ uri: pictures[item % pictures.length] }}
    episodeID={item}
    playingEpisodeTime={(item % 5) * 600}
    primaryTitle={`Episode ${item}`}
    style={styles.row}
  />
);

export const episodes: Look[] = [
  {
    name: 'Episodes: new, half heard, heard, with a long title, without a picture',
    look: (
      <View style={styles.column}>
        <EpisodeRow {...usual} />
        <EpisodeRow {...usual} friendListenCount={0} playingEpisodeTime={1365} />
        <EpisodeRow
          {...usual}
          episodeID={901}
          isEnded
          playingEpisodeTime={2730}
          publishedDate="2025-12-26T06:30:00"
        />
        <EpisodeRow
          {...usual}
          description={`${long}. `.repeat(50)}
          displayImage={{ uri: second }}
          friendListenCount={123456}
          isEnded
          numOfRatings={12345}
          playingEpisodeDuration={72000}
          playingEpisodeTime={100}
          primaryTitle={long}
          publishedDate="2025-12-26T06:30:00"
          secondaryTitle={long}
        />
        <EpisodeRow
          {...usual}
          description=""
          displayImage={{ uri: missingPicture }}
          episodeRatingAverage={0}
          friendListenCount={1}
          friendsListenedUserImages={[]}
        />
        <EpisodeRow
          {...usual}
          description="☕️ Coffee, 🚂 trains and a family 👨‍👩‍👧‍👦 at platform 9️⃣ – what more could you want on a night like this? 🌙✨"
          displayImage={null}
          friendListenCount={0}
          numOfRatings={1}
          primaryTitle="🌙 The night shift"
        />
        <EpisodeRow
          episodeID={2}
          playingEpisodeDuration={30}
          primaryTitle="Nothing but a title"
          secondaryTitle="Signal Daily"
        />
      </View>
    ),
  },
  {
    name: 'While the show loads its list',
    look: (
      <Loading>
        <EpisodeRow {...usual} podcastID={99} style={styles.row} />
      </Loading>
    ),
  },
  {
    name: 'In short: a show of the feed, a download',
    look: (
      <View style={styles.column}>
        <EpisodeRow
          {...usual}
          blockType="podcast"
          showTimeInformation={false}
          textBesidesPlayButton="Play first episode"
        />
        <EpisodeRow
          {...usual}
          episodeRatingAverage={0}
          friendListenCount={0}
          isDownloadPage
          showTimeInformation={false}
        />
      </View>
    ),
  },
  {
    name: 'Downloads: none, waiting, coming in, there',
    look: (
      <Downloads>
        <View style={styles.line}>
          {[900, 903, 902, 901].map((episodeID) => (
            <DownloadButton audioURL="some" episodeID={episodeID} key={episodeID} podcastID={1} />
          ))}
        </View>
      </Downloads>
    ),
  },
  {
    name: 'Listeners and ratings',
    look: (
      <View style={styles.line}>
        <ListenersSummary count={5} itemID={1} pictures={[first, second]} />
        <ListenersSummary count={1} />
        <ListenersSummary pictures={pictures} />
        <RatingBadge rating={4} />
        <RatingBadge rating={3.66} />
      </View>
    ),
  },
  {
    name: '620 episodes',
    look: (
      <View style={styles.screen}>
        <LoadMoreList
          dataList={Array.from({ length: 620 }, (_, index) => index + 1)}
          ListItemComponent={ListedRow}
        />
      </View>
    ),
  },
];
