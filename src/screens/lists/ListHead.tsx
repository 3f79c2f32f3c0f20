import { useState } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { getDurationStringFromSeconds } from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { BookmarkSwitch } from '@/player/episodes/BookmarkSwitch';
import type { PlaylistRecord, UserProfileRecord } from '@/server/caches/entityRecords';
import { setBookmarkAndLog, useBookmark } from '@/state/library/bookmarks';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { counted } from '@/ui_kit/format/counted';
import { FoldedLines } from '@/ui_kit/html/FoldedLines';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { UserBadges } from '@/ui_kit/people/UserBadges';
import { ListImageMosaic } from '@/ui_kit/tiles/ListImageMosaic';
import { addIcon } from './ListItemRow';

interface Props {
  list: PlaylistRecord;
  /** Passed only when the user owns the list. */
  onAdd?: () => void;
  onPlay: () => void;
  onShare: () => void;
}

const mosaicSize = 120;

/** A list's images, title, owner and description, with the actions for the whole list. */
export function ListHead({ list, onAdd, onPlay, onShare }: Props) {
  const { is_public = false, episode_count = 0, description = '' } = list;
  const { isBookmarked, toggle } = useBookmark('playlist', list.id, setBookmarkAndLog);
  const [isExpanded, setExpanded] = useState(false);
  return (
    <View>
      <View style={styles.top}>
        <ListImageMosaic
          imageArray={list.image_array}
          imageHeight={mosaicSize}
          imageWidth={mosaicSize}
          isPublic={is_public}
        />
        <Text role="heading" style={styles.title}>
          {list.title}
        </Text>
        <Owner person={list.user_data} />
        <View style={styles.pills}>
          {onAdd && <Pill icon={addIcon} label="Add to List" onPress={onAdd} width={150} />}
          <Pill
            icon={images['final-images/play-arrow.png']}
            label="Play"
            onPress={onPlay}
            width={onAdd ? 150 : 250}
          />
        </View>
      </View>
      {description !== '' && (
        <FoldedLines
          font={textStyle('large-regular-headingBlack')}
          isExpanded={isExpanded}
          lines={1}
          onToggle={() => setExpanded(!isExpanded)}
          text={description}
          toggleFont={textStyle('large-bold-headingBlack')}
        />
      )}
      <View style={styles.summary}>
        <Text style={styles.counts}>
          {episode_count > 0 &&
            `${counted(episode_count, 'Episode')} •${getDurationStringFromSeconds(list.total_time)}`}
        </Text>
        <BookmarkSwitch hitSlop={12} isBookmarked={isBookmarked} onPress={toggle} size={1} />
        <PressArea aria-label="Share" hitSlop={12} onPress={onShare}>
          <ScaledIcon source={images['final-images/feed-item/share-button-feed.png']} />
        </PressArea>
      </View>
      <Separator />
    </View>
  );
}

function Owner({ person }: { person?: UserProfileRecord }) {
  const { first_name = '', last_name = '', username = '', is_influencer, user_type } = person ?? {};
  return (
    <View style={styles.owner}>
      <Text style={styles.by}>
        by: <Text style={textStyle('large-bold-black')}>{`${first_name} ${last_name} `}</Text>
      </Text>
      {(is_influencer || user_type === 'podcaster') && (
        <UserBadges isInfluencer={is_influencer} style={styles.badges} userType={user_type} />
      )}
      <Text style={styles.by}>@{username}</Text>
    </View>
  );
}

interface PillProps {
  icon: ImageRequireSource;
  label: string;
  width: number;
  onPress: () => void;
}

const Pill = ({ icon, label, width, onPress }: PillProps) => (
  <PressArea onPress={onPress} style={[styles.pill, { width }]}>
    <ScaledIcon source={icon} />
    <Text style={textStyle('large-bold-black')}>{label}</Text>
  </PressArea>
);

export const Separator = () => <View style={styles.separator} />;

export const ListHeadPlaceholder = () => (
  <Placeholders>
    <View style={styles.top}>
      <Placeholder height={mosaicSize} radius={8} width={mosaicSize} />
      <Placeholder height={26} style={styles.below} width="80%" />
      <View style={styles.bars}>
        <Placeholder height={20} width="30%" />
        <Placeholder height={20} width="30%" />
      </View>
      <View style={styles.pills}>
        <Placeholder height={40} radius={20} width="40%" />
        <Placeholder height={40} radius={20} width="40%" />
      </View>
    </View>
    <Placeholder height={20} style={styles.description} width="90%" />
    <View style={styles.summary}>
      <Placeholder width="30%" />
      <Placeholder height={24} width="15%" />
    </View>
    <Separator />
  </Placeholders>
);

const centredRow = {
  alignItems: 'center',
  alignSelf: 'stretch',
  flexDirection: 'row',
  justifyContent: 'center',
} as const;

const styles = StyleSheet.create({
  top: { alignItems: 'center', gap: 8, paddingHorizontal: CorValues.padding },
  title: { ...textStyle('22-bold-black'), lineHeight: 26, marginTop: 8, textAlign: 'center' },
  owner: { ...centredRow, flexWrap: 'wrap' },
  by: { ...textStyle('large-regular-darkTextGrey'), lineHeight: 20, textAlign: 'center' },
  badges: { marginLeft: -4, marginRight: 4 },
  pills: { ...centredRow, gap: 8, marginBottom: CorValues.padding, marginTop: 8 },
  pill: {
    ...centredRow,
    backgroundColor: colours.followButtonYellow,
    borderRadius: 20,
    flexShrink: 1,
    gap: 6,
    height: 40,
  },
  summary: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 25,
    justifyContent: 'space-between',
    paddingHorizontal: CorValues.padding,
    paddingTop: 12,
  },
  counts: { ...textStyle('medium-regular-darkTextGrey'), flex: 1 },
  separator: {
    backgroundColor: colours.sectionBorderColor,
    height: 1,
    marginHorizontal: '5%',
    marginVertical: 12,
  },
  below: { marginTop: 8 },
  bars: { ...centredRow, gap: 8 },
  description: { marginLeft: CorValues.padding },
});
