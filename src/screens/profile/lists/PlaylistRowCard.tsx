import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { getDurationStringFromSeconds } from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { playList } from '@/player/playList';
import type { PlaylistRecord } from '@/server/caches/entityRecords';
import { setBookmarkAndLog, useBookmark } from '@/state/library/bookmarks';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { counted } from '@/ui_kit/format/counted';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { ListImageMosaic } from '@/ui_kit/tiles/ListImageMosaic';

const bookmark: ImageRequireSource = require('../../../../final-assets/images/bookmark-grey.png');

interface Props {
  list: PlaylistRecord;
  onOpen: (playlistID: number) => void;
  onShare: (playlistID: number) => void;
}

/** A playlist on a profile, with play, bookmark and share buttons. */
export function PlaylistRowCard({ list, onOpen, onShare }: Props) {
  const { id, title = '', description, is_public = false } = list;
  const { isBookmarked, toggle } = useBookmark('playlist', id, setBookmarkAndLog);

  return (
    <View aria-label={title} role="group" style={styles.card}>
      <PressArea onPress={() => onOpen(id)} style={styles.upper}>
        <ListImageMosaic imageArray={list.image_array} isPublic={is_public} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <CountLine {...list} />
          {description ? (
            <Text numberOfLines={2} style={styles.light}>
              {description}
            </Text>
          ) : null}
        </View>
      </PressArea>
      <View style={styles.lower}>
        <PressArea onPress={() => playList(id)} style={styles.play}>
          <ScaledIcon size={0.9} source={images['final-images/play-icon.png']} />
          <Text style={styles.playTitle}>Play</Text>
        </PressArea>
        <PressArea
          aria-checked={isBookmarked}
          aria-label="Bookmark"
          role="switch"
          onPress={toggle}
          style={styles.icon}
        >
          <ScaledIcon
            source={isBookmarked ? images['final-images/bookmarkact-icon-feed.png'] : bookmark}
          />
        </PressArea>
        <PressArea aria-label="Share" onPress={() => onShare(id)} style={styles.icon}>
          <ScaledIcon source={images['final-images/feed-item/share-button-feed.png']} />
        </PressArea>
      </View>
    </View>
  );
}

function CountLine({ episode_count = 0, show_count = 0, total_time }: PlaylistRecord) {
  if (episode_count === 0) return <View style={{ height: show_count > 0 ? lineHeight : 4 }} />;
  return (
    <Text numberOfLines={1} style={styles.light}>
      {`${counted(episode_count, 'Episode')} •${getDurationStringFromSeconds(total_time)}`}
    </Text>
  );
}

export const PlaylistRowCardPlaceholder = () => (
  <View style={styles.card}>
    <View style={styles.upper}>
      <Placeholder height={80} radius={8} width={80} />
      <View style={[styles.texts, styles.bars]}>
        <Placeholder width="80%" />
        <Placeholder height={13} width="55%" />
        <Placeholder height={13} width="90%" />
      </View>
    </View>
    <View style={styles.lower}>
      <View style={styles.play}>
        <Placeholder height={28} radius={14} width={68} />
      </View>
    </View>
  </View>
);

const lineHeight = 18;
const inset = 12;
const touchSize = 44;

const styles = StyleSheet.create({
  card: {
    borderColor: colours.sectionBorderColor,
    borderRadius: 12,
    borderWidth: 1,
    marginHorizontal: CorValues.padding,
    marginVertical: 6,
  },
  upper: { flexDirection: 'row', gap: inset, padding: inset, paddingBottom: 4 },
  texts: { flex: 1, gap: 2 },
  bars: { gap: 8 },
  title: { ...textStyle('large-bold-black'), lineHeight: 20 },
  light: { ...textStyle('medium-light-textBlack'), lineHeight },
  lower: { flexDirection: 'row', height: touchSize, marginBottom: 4, paddingRight: 2 },
  play: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 8,
    marginRight: 'auto',
    paddingHorizontal: inset,
  },
  playTitle: textStyle('medium-bold-textBlack'),
  icon: { alignItems: 'center', justifyContent: 'center', width: touchSize },
});
