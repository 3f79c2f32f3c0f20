import { StyleSheet, View } from 'react-native';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { setBookmarkOverREST, useBookmark } from '@/state/library/bookmarks';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { nextSpeed } from '../controls';
import { BookmarkSwitch } from '../episodes/BookmarkSwitch';
import { DownloadButton } from '../episodes/DownloadButton';
import { showIDOf } from '../records';
import { playbackRates } from '../track';
import { TimeText } from './TimeText';
import { timerTime } from './timeFormats';

interface Props {
  onShareButtonPressed: () => void;
  openTimerPopupHandler: () => void;
}

/** The full player's bottom row: bookmark, download, sleep timer, speed and share. */
export function EpisodeButtons({ onShareButtonPressed, openTimerPopupHandler }: Props) {
  const episode = useSelector(({ episodePlayer }) => episodePlayer.playingEpisodeDetails);
  const episodeID =
    useSelector(({ episodePlayer }) => episodePlayer.playerControlState.episodeID) ?? undefined;
  const speed = useSelector(
    ({ episodePlayer }) => playbackRates[episodePlayer.playingRateIndex] ?? 1,
  );
  const { isBookmarked, toggle } = useBookmark('episode', episodeID, setBookmarkOverREST);

  return (
    <View style={styles.row}>
      <View style={styles.group}>
        <BookmarkSwitch
          hitSlop={0}
          isBookmarked={isBookmarked}
          onPress={toggle}
          size={1}
          style={styles.button}
        />
        <View style={styles.button}>
          <DownloadButton
            audioURL={episode?.downloaded_url ? episode.audio : episode?.audio_url}
            episodeID={episodeID}
            isLoading={!episode}
            key={episodeID}
            podcastID={episode ? showIDOf(episode) : undefined}
          />
        </View>
        <TimerButton onPress={openTimerPopupHandler} />
      </View>
      <PressArea aria-label={`Speed: ${speed}x`} onPress={nextSpeed} style={styles.button}>
        <Text style={textStyle('large-bold-headingBlack')}>{speed}x</Text>
      </PressArea>
      <PressArea onPress={onShareButtonPressed} style={[styles.button, styles.share]}>
        <ScaledIcon source={images['final-images/feed-item/share-button-feed.png']} />
        <Text style={textStyle('medium-semiBold-headingBlack')}>Share</Text>
      </PressArea>
    </View>
  );
}

function TimerButton({ onPress }: { onPress: () => void }) {
  const left = useSelector(({ episodePlayer: { isTimerRunning, sleepTimerSeconds } }) =>
    isTimerRunning ? timerTime(sleepTimerSeconds) : null,
  );
  return (
    <PressArea
      aria-label={left ? `Sleep timer: ${left}` : 'Sleep timer'}
      onPress={onPress}
      style={styles.button}
    >
      {left ? (
        <TimeText style={styles.timeLeft} time={left} />
      ) : (
        <ScaledIcon source={images['final-images/sleepTimer/Sleep_icon.png']} />
      )}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  group: { flexDirection: 'row' },
  button: { alignItems: 'center', height: 44, justifyContent: 'center', minWidth: 44 },
  share: { flexDirection: 'row', gap: 6 },
  timeLeft: {
    ...textStyle('medium-semiBold-linkBlue'),
    fontVariant: ['tabular-nums'],
    minWidth: 58,
    textAlign: 'center',
  },
});
