import { StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { EpisodeRow } from '@/player/episodes/EpisodeRow';
import type { EpisodeRecord } from '@/server/caches/entityRecords';
import { useCached } from '@/server/caches/useCached';
import * as APIManager from '@/services/APIManager';
import { images } from '@/ui_kit/images/images';
import { useImageURL } from '@/ui_kit/images/useImageURL';
import { SwipeToDelete } from '@/ui_kit/lists/SwipeToDelete';
import { displayRecord } from './downloadRows';

const whole = { needsComplete: true };

export function DownloadRow({ podcastID, episode }: { podcastID: number; episode: EpisodeRecord }) {
  // The record may have changed since the download.
  const [latest = episode] = useCached('episodesDataCache', [episode.id], whole);
  // The player needs the remote image URL in case the download is deleted during playback.
  const record = { ...displayRecord(episode), image: latest.image };
  const uri = useImageURL(record.downloaded_image);
  const title = episode.title ?? latest.title ?? 'Episode';
  return (
    <View style={styles.row}>
      <SwipeToDelete
        id={episode.id}
        label={`Delete ${title}`}
        onDelete={() => APIManager.deleteDownloadedEpisode(podcastID, episode.id)}
        picture={images['final-images/delete-icon-white.png']}
      >
        <EpisodeRow
          description={episode.description}
          displayImage={{ uri }}
          episodeDetails={record}
          episodeID={episode.id}
          isDownloadPage
          podcastID={podcastID}
          primaryTitle={title}
          secondaryTitle={record.parent_podcast_title}
          showTimeInformation={false}
        />
      </SwipeToDelete>
    </View>
  );
}

const styles = StyleSheet.create({ row: { paddingHorizontal: CorValues.padding, paddingTop: 10 } });
