import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { playList } from '@/player/playList';
import { PlayerHost } from '@/player/views/PlayerHost';
import { useCached } from '@/server/caches/useCached';
import { getPlaylistIDs } from '@/server/commands/playlists';
import { useOwnID } from '@/state/user/useOwnID';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import type { Look } from './Look';

function OwnLists() {
  const navigation = useNavigation();
  const userID = useOwnID();
  const ids = useSelector(({ playlistsIDCache }) => playlistsIDCache);
  const lists = useCached('playlistsDataCache', ids);
  useEffect(() => {
    if (userID) getPlaylistIDs(userID);
  }, [userID]);

  return (
    <>
      {lists.map(({ id, title }) => (
        <PressArea key={id} onPress={() => playList(id)} style={{ padding: 12 }}>
          <Text style={textStyle('large-bold-black')}>Play {title}</Text>
        </PressArea>
      ))}
      <PlayerHost navigation={navigation} />
    </>
  );
}

export const playingLists: Look[] = [
  { name: 'Playing a list: those of whoever is signed in', look: <OwnLists /> },
];
