import { StyleSheet } from 'react-native';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { playAgain } from '@/player/controls';
import { launchPlayer } from '@/player/launch';
import { stageOf } from '@/player/positions';
import * as APIManager from '@/services/APIManager';
import type { EpisodeDetails } from '@/state/catalogue/records';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

const labels = { new: 'Play episode', begun: 'Resume Episode', heard: 'Replay Episode' };

export function PlayButton({ episode }: { episode: EpisodeDetails }) {
  const { episode_id } = episode;
  const stage = useSelector(() => stageOf(episode));

  const play = () => {
    dispatch(launchPlayer(episode_id, episode, true));
    // Otherwise the player would resume in the last seconds of the finished episode.
    if (stage === 'heard') playAgain();
    APIManager.UpdateEpisodeListenedData(episode_id);
  };
  return (
    <PressArea hitSlop={2} onPress={play} style={styles.pill}>
      <ScaledIcon source={images['final-images/play-arrow.png']} />
      <Text style={textStyle('large-bold-black')}>{labels[stage]}</Text>
    </PressArea>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: colours.followButtonYellow,
    borderRadius: 32,
    flexDirection: 'row',
    gap: 8,
    height: 40,
    justifyContent: 'center',
    width: 230,
  },
});
