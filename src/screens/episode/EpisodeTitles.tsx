import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { type ID, isSameID } from '@/core/records/ids';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import * as AppManager from '@/services/AppManager';
import type { EpisodeDetails } from '@/state/catalogue/records';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { Cover } from '@/ui_kit/tiles/Cover';

interface Props {
  episode: EpisodeDetails;
  /** The show whose page is directly below this page in the stack, if any. */
  podcastID?: ID;
  navigation: NavigationHandle;
}

/** The titles of the episode and its show, beside the artwork. */
export function EpisodeTitles({ episode, podcastID, navigation }: Props) {
  const { episode_id, parent_podcast_id, parent_podcast_title, image, title } = episode;

  const openShow = () => {
    if (parent_podcast_id === undefined) return;
    if (isSameID(podcastID, parent_podcast_id)) AppManager.goBackPage(1, navigation);
    else {
      const params = { podcastID: parent_podcast_id, episodeID: episode_id };
      AppManager.gotoPage(navigablePages.podcastDetails, params, false, navigation);
    }
  };

  return (
    <View style={styles.row}>
      {/* Hidden from screen readers: the show's title is a button with the same action. */}
      <Touchable accessible={false} aria-hidden onPress={openShow} tabIndex={-1}>
        <Cover
          borderRadius={6}
          resizeMode="cover"
          size={92}
          uri={AppManager.getImageURI(image).uri}
        />
      </Touchable>
      <View style={styles.titles}>
        <Text numberOfLines={3} role="heading" style={styles.title}>
          {title}
        </Text>
        <PressArea hitSlop={{ bottom: 10, top: 10 }} onPress={openShow} style={styles.show}>
          <Text numberOfLines={2} style={textStyle('large-semiBold-linkBlue')}>
            {parent_podcast_title}
          </Text>
        </PressArea>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  titles: { flex: 1, gap: 4 },
  title: { ...textStyle('headingLarge-bold-black'), lineHeight: 26 },
  show: { alignSelf: 'flex-start' },
});
