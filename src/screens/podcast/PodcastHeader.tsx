import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { analytics } from '@/platform/analytics';
import { ListenersSummary } from '@/player/episodes/ListenersSummary';
import { type ListenedTo, openListeners } from '@/player/episodes/openListeners';
import { RatingBadge } from '@/player/episodes/RatingBadge';
import * as APIManager from '@/services/APIManager';
import { ShareMenu } from '@/sharing/ShareMenu';
import type { PodcastDetails } from '@/state/catalogue/records';
import { useBookmark } from '@/state/library/bookmarks';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { counted } from '@/ui_kit/format/counted';
import { FoldedDescription } from '@/ui_kit/html/FoldedDescription';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { Cover } from '@/ui_kit/tiles/Cover';
import { SubscribeButton, TipButton } from './headerButtons';
import { headStyles } from './headStyles';

interface Props {
  show: PodcastDetails;
  subscribeAction: (isWanted: boolean) => void;
  navigation: NavigationHandle;
}

/** A show's cover, description, listeners and action buttons. */
export function PodcastHeader({ show, subscribeAction, navigation }: Props) {
  const { podcast_id: podcastID, title, artist, image, summary_listen_data: listeners } = show;
  const listened: ListenedTo = {
    itemType: 'podcast',
    itemID: podcastID,
    count: listeners?.display_listen_count ?? 0,
  };
  const bookmark = useBookmark('podcast', podcastID, APIManager.addRemoveBookmarkWithItemID);
  const [isExpanded, setExpanded] = useState(false);
  const [shareTargetID, setShareTargetID] = useState<number | null>(null);

  useEffect(() => analytics.logEvent('Podcast Details'), []);

  return (
    <View>
      <View style={headStyles.band}>
        <View style={headStyles.identity}>
          <View style={styles.cover}>
            <Cover borderRadius={3} resizeMode="cover" size={116} uri={image ?? ''} />
          </View>
          <View style={styles.titles}>
            <Text numberOfLines={1} role="heading" style={styles.title}>
              {title}
            </Text>
            <Text numberOfLines={1} style={styles.artist}>
              {artist}
            </Text>
            <View style={styles.icons}>
              <PressArea
                aria-label="Share"
                hitSlop={10}
                onPress={() => setShareTargetID(podcastID)}
              >
                <ScaledIcon size={CorValues.playerIconSize} source={sharedPictures.share} />
              </PressArea>
              <PressArea
                // On phones `aria-pressed` does nothing.
                accessibilityState={{ checked: bookmark.isBookmarked }}
                aria-label="Bookmark"
                aria-pressed={bookmark.isBookmarked}
                hitSlop={10}
                onPress={bookmark.toggle}
              >
                <ScaledIcon
                  size={CorValues.playerIconSize}
                  source={bookmark.isBookmarked ? bookmarkedIcon : sharedPictures.bookmark}
                />
              </PressArea>
            </View>
          </View>
        </View>
      </View>
      <View style={styles.description}>
        <FoldedDescription
          html={show.description_dangerous_html}
          isExpanded={isExpanded}
          onToggle={() => setExpanded(!isExpanded)}
          text={show.description}
        />
      </View>
      <View style={styles.figures}>
        <ListenersSummary
          {...listened}
          navigation={navigation}
          pictures={listeners?.listened_user_images}
        />
        <Ratings show={show} onPress={() => openListeners(listened, navigation)} />
      </View>
      <View style={styles.buttons}>
        <SubscribeButton onChange={subscribeAction} podcastID={podcastID} />
        <TipButton navigation={navigation} show={show} />
      </View>
      <ShareMenu
        navigation={navigation}
        podcastID={shareTargetID}
        sharePopUpClosed={() => setShareTargetID(null)}
      />
    </View>
  );
}

function Ratings({ show, onPress }: { show: PodcastDetails; onPress: () => void }) {
  const { review_average: average = 0, total_reviews: count = 0 } = show;
  if (!average && !count) return null;
  return (
    <PressArea hitSlop={10} onPress={onPress} style={styles.ratings}>
      <RatingBadge rating={average} />
      {count > 0 && <Text style={styles.count}>{counted(count, 'Rating')}</Text>}
    </PressArea>
  );
}

const bookmarkedIcon = images['final-images/bookmarkact-icon-feed.png'];

const { padding } = CorValues;

const styles = StyleSheet.create({
  cover: {
    alignSelf: 'flex-start',
    backgroundColor: colours.white,
    borderRadius: 5,
    marginTop: -10,
    padding: 2,
  },
  titles: { flex: 1, paddingTop: 5 },
  title: { ...textStyle('26-bold-headingBlack'), lineHeight: 28 },
  artist: { ...textStyle('large-regular-black'), marginTop: 2, maxWidth: '85%' },
  icons: { flexDirection: 'row', gap: 15, marginTop: 10 },
  description: { paddingBottom: 20, paddingHorizontal: padding },
  figures: {
    alignItems: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingHorizontal: padding,
    paddingTop: 5,
  },
  ratings: { alignItems: 'center', flexDirection: 'row', gap: 10, marginLeft: 'auto' },
  count: textStyle('medium-regular-headingBlack'),
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginHorizontal: 15 },
});
