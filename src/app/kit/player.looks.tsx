import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { dispatch } from '@/core/store';
import { colours } from '@/core/theme';
import { playerLaunched } from '@/player/PlayerActions';
import { playTrack } from '@/player/track';
import { PlayerHost } from '@/player/views/PlayerHost';
import type { Look } from './Look';
import { pictures } from './sampleImages';

/** The URL of a generated WAV file with a soft tone. */
function audioFile(seconds: number): string {
  const rate = 3000;
  const length = rate * seconds;
  const head = new DataView(new ArrayBuffer(44));
  const text = (place: number, letters: string) => {
    for (const [index, letter] of [...letters].entries()) {
      head.setUint8(place + index, letter.charCodeAt(0));
    }
  };
  text(0, 'RIFF');
  head.setUint32(4, 36 + length, true);
  text(8, 'WAVEfmt ');
  head.setUint32(16, 16, true);
  head.setUint16(20, 1, true);
  head.setUint16(22, 1, true);
  head.setUint32(24, rate, true);
  head.setUint32(28, rate, true);
  head.setUint16(32, 1, true);
  head.setUint16(34, 8, true);
  text(36, 'data');
  head.setUint32(40, length, true);
  const tone = Uint8Array.from({ length }, (_, at) => 128 + 6 * Math.sin((at * 2 * Math.PI) / 20));
  return URL.createObjectURL(new Blob([head, tone], { type: 'audio/wav' }));
}

function Player() {
  const navigation = useNavigation();
  useEffect(() => {
    const record = {
      episode_id: 1,
      title: 'The last train, and everybody who missed it: a night in four stations',
      parent_podcast_title: 'The Long Way Home',
      parent_podcast_id: 1,
      image: pictures[0],
      audio_url: audioFile(900),
      audio_length: 900,
      user_episode_rating: 0,
    };
    const launched = { episodeID: 1, playlistID: null, playNextEpisode: false };
    dispatch(playerLaunched({ ...launched, doNotPlayEpisode: false, episodeDetails: record }));
    playTrack(record);
  }, []);

  return (
    <View style={styles.page}>
      <View style={styles.content} />
      <PlayerHost navigation={navigation} />
      <View style={styles.tabs} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { height: window.innerHeight - 40 },
  content: { flex: 1 },
  tabs: { backgroundColor: colours.tabGrey, height: 72 },
});

export const player: Look[] = [{ name: 'The player above the home tabs', look: <Player /> }];
