import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { dispatch, type RootState, useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { analytics } from '@/platform/analytics';
import { deleteDownloadedEpisode } from '@/server/downloads/deletion';
import {
  addItemInDownloadQueue,
  removeItemFromDownloadQueue,
} from '@/state/catalogue/EpisodeActionCreators';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { ProgressRing } from '@/ui_kit/loading/ProgressRing';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';

interface Props {
  podcastID?: number;
  episodeID?: number;
  /** Without a URL the button is disabled and only shows the download state. */
  audioURL?: string;
  /** The URL is still loading. A press then downloads the episode once it is there. */
  isLoading?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Downloads an episode, shows the progress, and cancels or deletes the download. */
export function DownloadButton({
  podcastID,
  episodeID,
  audioURL,
  isLoading = false,
  style,
}: Props) {
  const [isAwaited, setAwaited] = useState(false);
  const stored = useSelector((all) => downloadStateOf(all, podcastID, episodeID));
  const state = isAwaited ? 0 : stored;
  const label = typeof state === 'number' ? 'Cancel download' : labels[state];

  const press = () => {
    if (isLoading) {
      setAwaited(!isAwaited);
      return;
    }
    if (!audioURL || !podcastID || !episodeID) return;
    const entry = { audioURL, podcastID, episodeID };
    if (stored === 'none') {
      RateAppPrompt();
      analytics.logEvent('Download Episode');
      dispatch(addItemInDownloadQueue(entry));
    } else {
      dispatch(removeItemFromDownloadQueue(entry));
      deleteDownloadedEpisode(podcastID, episodeID);
    }
  };

  const startAwaited = useEffectEvent(() => {
    setAwaited(false);
    if (stored === 'none') press();
  });
  useEffect(() => {
    if (isAwaited && !isLoading) startAwaited();
  }, [isAwaited, isLoading]);

  return (
    <PressArea
      action={label}
      aria-label={label}
      disabled={!isLoading && (!audioURL || !podcastID || !episodeID)}
      hitSlop={touchMargin}
      onPress={press}
      style={[styles.button, style]}
    >
      {typeof state === 'number' ? (
        <ProgressRing
          colour={colours.linkBlue}
          share={state}
          size={23}
          stroke={2}
          trackColour={colours.grey}
        >
          <View style={styles.stop} />
        </ProgressRing>
      ) : (
        <ScaledIcon source={icons[state]} />
      )}
    </PressArea>
  );
}

/** A number is the downloaded fraction (0 to 1) of an episode that is queued or downloading. */
type DownloadState = 'none' | 'downloaded' | number;

function downloadStateOf(
  { episodes, downloadedEpisodesDataCache }: RootState,
  podcastID = 0,
  episodeID = 0,
): DownloadState {
  const entry = downloadedEpisodesDataCache?.[podcastID]?.[episodeID];
  if (entry?.downloadCompleted) return 'downloaded';

  const index = episodes.downloadQueue.findIndex(
    (queued) => queued.episodeID === episodeID && queued.podcastID === podcastID,
  );
  if (index < 0) return 'none';
  // A queued episode may still have the progress of an earlier attempt in its cache entry.
  const isDownloading = index === 0 && episodes.downloadingEpisode;
  return isDownloading ? (entry?.downloadPercentage ?? 0) : 0;
}

const labels = { none: 'Download', downloaded: 'Delete download' };

const icons = {
  none: require('../../../final-assets/images/download-icon.png'),
  downloaded: images['final-images/download-icon-downloaded.png'],
};

const touchMargin = { bottom: 2, left: 12, right: 7, top: 2 };

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'center',
    minWidth: 24,
    paddingVertical: 8,
  },
  stop: { backgroundColor: colours.linkBlue, height: 9, width: 9 },
});
