import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { defaultSleepTimerTime } from '@/core/constants/lists';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { BottomSheet } from '@/ui_kit/frames/BottomSheet';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { secondsLeft } from '../controls';
import { setIsTimerRunning, setTimerSeconds } from '../PlayerActions';
import { TimeText } from './TimeText';
import { timerTime } from './timeFormats';
import { Wheel } from './Wheel';

/** Each value is a number of minutes, or 'end' for the time left in the episode. */
const choices = [
  ...[60, 45, 30, 15, 5].map((minutes) => ({ value: String(minutes), label: `${minutes} min` })),
  { value: 'end', label: 'End of episode' },
];

const adjustment = 300;

/** In remaining seconds: minus works only above `above`, plus only below `below`. */
const range = { above: 300, below: 3300 };

interface Props {
  visible: boolean;
  onClose: () => void;
}

/** The sheet that starts or stops the sleep timer and shows its remaining time. */
export function SleepTimerSheet({ visible, onClose }: Props) {
  const isRunning = useSelector(({ episodePlayer }) => episodePlayer.isTimerRunning);
  const [choice, setChoice] = useState(String(defaultSleepTimerTime / 60));

  const start = () => {
    dispatch(setTimerSeconds(choice === 'end' ? secondsLeft() : Number(choice) * 60));
    dispatch(setIsTimerRunning(true));
    onClose();
  };
  const stop = () => {
    dispatch(setIsTimerRunning(false));
    onClose();
  };
  return (
    <BottomSheet aria-label="Sleep Timer" onClose={onClose} visible={visible}>
      <Text role="heading" style={styles.heading}>
        Sleep Timer
      </Text>
      {isRunning ? (
        <TimeLeft />
      ) : (
        <Wheel choices={choices} chosen={choice} label="Sleep after" onChoose={setChoice} />
      )}
      <PressArea onPress={isRunning ? stop : start} style={[styles.row, styles.main]}>
        <Text style={textStyle('large-semiBold-headingBlack')}>
          {isRunning ? 'Stop Sleep Timer' : 'Start Sleep Timer'}
        </Text>
      </PressArea>
      <PressArea onPress={onClose} style={styles.row}>
        <Text style={textStyle('large-regular-headingBlack')}>Close</Text>
      </PressArea>
    </BottomSheet>
  );
}

function TimeLeft() {
  const seconds = useSelector(({ episodePlayer }) => episodePlayer.sleepTimerSeconds);
  const shorten = () => {
    if (seconds > range.above) dispatch(setTimerSeconds(seconds - adjustment));
  };
  const lengthen = () => {
    if (seconds < range.below) dispatch(setTimerSeconds(seconds + adjustment));
  };
  return (
    <View style={styles.timeLeft}>
      <Adjust label="5 minutes less" onPress={shorten} picture={minus} />
      <View accessible aria-label={timerTime(seconds)} role="timer">
        <TimeText style={styles.figures} time={timerTime(seconds)} />
      </View>
      <Adjust label="5 minutes more" onPress={lengthen} picture={plus} />
    </View>
  );
}

interface AdjustProps {
  label: string;
  picture: number;
  onPress: () => void;
}

const Adjust = ({ label, picture, onPress }: AdjustProps) => (
  <PressArea aria-label={label} onPress={onPress} style={styles.adjust}>
    <ScaledIcon source={picture} />
    <Text style={textStyle('small-medium-darkTextGrey')}>5 min</Text>
  </PressArea>
);

const minus = images['final-images/sleepTimer/Minus5.png'];
const plus = images['final-images/sleepTimer/Plus5.png'];

const styles = StyleSheet.create({
  heading: { ...textStyle('extraLarge-bold-headingBlack'), textAlign: 'center' },
  row: { alignItems: 'center', justifyContent: 'center', minHeight: 52 },
  main: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colours.dividerColor,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  timeLeft: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    paddingVertical: CorValues.doublePadding,
  },
  figures: { ...textStyle('40-semiBold-linkBlue'), fontVariant: ['tabular-nums'] },
  adjust: { alignItems: 'center', gap: 4, minWidth: 56 },
});
