import type { RefObject } from 'react';
import { ActivityIndicator, type HostInstance, StyleSheet, View } from 'react-native';
import { useKeyboardShown } from '@/core/device/useKeyboardShown';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { Cover } from '@/ui_kit/tiles/Cover';
import { closePlayerForGood } from '../launch';
import { setIsTimerRunning } from '../PlayerActions';
import { SkipButton } from './SkipButton';
import { usePlayButton } from './usePlayButton';
import { usePlayingPicture } from './usePlayingPicture';

interface Props {
  expandPlayerHandler: () => void;
  /** Receives the button that opens the full player. */
  opener: RefObject<HostInstance | null>;
}

/** The one-line player bar. A press on the episode opens the full player. */
export function MiniPlayer({ expandPlayerHandler, opener }: Props) {
  const title = useSelector(({ episodePlayer }) => episodePlayer.playingEpisodeDetails?.title);
  const address = usePlayingPicture();
  if (useKeyboardShown()) return null;
  return (
    <View style={styles.bar}>
      <PressArea
        aria-label={`Open the player: ${title ?? ''}`}
        onPress={expandPlayerHandler}
        ref={opener}
        style={styles.episode}
        testID="mini-player"
      >
        <Cover borderRadius={3} resizeMode="cover" size={44} uri={address} />
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      </PressArea>
      <View style={styles.buttons}>
        <PlaybackButtons />
        <PressArea aria-label="Close the player" onPress={close} style={styles.button}>
          <ScaledIcon size={0.6} source={images['final-images/cross-icon-headingblack.png']} />
        </PressArea>
      </View>
    </View>
  );
}

function PlaybackButtons() {
  const { state, press } = usePlayButton();
  const isPlaying = state === 'playing';
  if (state === 'loading' || state === 'buffering') {
    return (
      <View style={[styles.button, styles.wide]}>
        <ActivityIndicator aria-label="Loading" color={colours.black} size="small" />
      </View>
    );
  }
  return (
    <>
      <SkipButton height={25} style={styles.button} direction="forward" width={25} />
      <PressArea aria-label={isPlaying ? 'Pause' : 'Play'} onPress={press} style={styles.button}>
        <ScaledIcon size={0.6} source={isPlaying ? pauseIcon : playIcon} />
      </PressArea>
    </>
  );
}

function close(): void {
  closePlayerForGood();
  dispatch(setIsTimerRunning(false));
}

const pauseIcon = images['final-images/pause-icon-headingblack.png'];
const playIcon = images['final-images/play-icon-headingblack.png'];

const hairline = StyleSheet.hairlineWidth;

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: colours.tabGrey,
    borderBottomWidth: hairline,
    borderColor: colours.sectionBorderColor,
    borderTopWidth: hairline,
    flexDirection: 'row',
  },
  episode: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: 12,
    paddingLeft: CorValues.padding,
    paddingVertical: 8,
  },
  title: { ...textStyle('medium-semiBold-headingBlack'), flex: 1 },
  // `minWidth` keeps the three buttons large enough to tap in a narrow window.
  buttons: { flexDirection: 'row', minWidth: 132, paddingRight: 4, width: '30%' },
  button: { alignItems: 'center', flex: 1, height: 60, justifyContent: 'center' },
  wide: { flex: 2 },
});
