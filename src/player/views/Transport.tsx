import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colours } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { PositionSlider } from './PositionSlider';
import { SkipButton } from './SkipButton';
import { usePlayButton } from './usePlayButton';

const Spinner = () => <ActivityIndicator aria-label="Loading" color={colours.black} size="large" />;

/** The position slider with the skip and play buttons; a spinner while the episode loads. */
export function Transport() {
  const { state, press } = usePlayButton();
  const isPlaying = state === 'playing';
  if (state === 'loading') {
    return (
      <View style={[styles.transport, styles.loading]}>
        <Spinner />
      </View>
    );
  }
  return (
    <View style={styles.transport}>
      <PositionSlider />
      <View style={styles.buttons}>
        <SkipButton height={33} style={styles.skip} direction="back" width={34} />
        {state === 'buffering' ? (
          <View style={styles.play}>
            <Spinner />
          </View>
        ) : (
          <PressArea aria-label={isPlaying ? 'Pause' : 'Play'} onPress={press} style={styles.play}>
            <ScaledIcon source={isPlaying ? pauseIcon : playIcon} />
          </PressArea>
        )}
        <SkipButton height={33} style={styles.skip} direction="forward" width={34} />
      </View>
    </View>
  );
}

const pauseIcon = images['final-images/pause-icon.png'];
const playIcon = images['final-images/play-icon-small.png'];

const styles = StyleSheet.create({
  // A fixed height, so that the layout doesn't shift when the spinner goes.
  transport: { alignSelf: 'stretch', height: 118, justifyContent: 'space-between' },
  loading: { justifyContent: 'center' },
  buttons: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    minWidth: 168,
    width: '44%',
  },
  skip: { alignItems: 'center', height: 56, justifyContent: 'center', width: 48 },
  play: { alignItems: 'center', height: 56, justifyContent: 'center', width: 56 },
});
