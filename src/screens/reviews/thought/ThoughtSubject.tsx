/*
 * Draws the item that a post links to, in a layout chosen by the post's `content_type`.
 * `ThoughtSubject` reads the bookmark and builds the handlers once, then hands them to the chosen
 * layout with the card's props. All three layouts fill the same `SubjectBox` and place the same
 * action bar, so they differ in their texts, marks and extra rows. Opening and playing go to the
 * parent with the post's id, not the item's.
 */
import { PixelRatio, StyleSheet, View } from 'react-native';
import { feedItemTypes } from '@/core/constants/server';
import { formatTimestamp } from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { BookmarkSwitch } from '@/player/episodes/BookmarkSwitch';
import { DownloadButton } from '@/player/episodes/DownloadButton';
import { descriptionPreview } from '@/player/episodes/descriptionPreview';
import { RatingBadge } from '@/player/episodes/RatingBadge';
import { setBookmarkAndLog, useBookmark } from '@/state/library/bookmarks';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { SubjectBox } from './SubjectBox';
import { notifyToggled, type ThoughtProps } from './thoughtProps';
import { returnPlaylistText } from './thoughtTexts';

/**
 * The keys are the values of `content_type`, and the same words name the post's fields that hold
 * the item's id. The functions are hoisted, so they can be used above their declarations.
 */
const boxes = { podcast: Show, episode: Episode, playlist: List };

/** The show, episode or playlist that a cached post links to. */
export function ThoughtSubject(props: ThoughtProps) {
  const { feedItemData: post, feedItemPressed } = props;
  const kind = post.content_type;
  // The hook must run before the return for a post without an item. Such a post passes "episode"
  // with no id, just to fill the arguments. For a podcast the id is read from `post.podcast`.
  const { isBookmarked, toggle } = useBookmark(
    kind ?? 'episode',
    kind && post[kind],
    setBookmarkAndLog,
  );
  if (!kind) return null;
  const Box = boxes[kind];

  // The bookmark is toggled before the parent hears of it, so a groups feed that reacts to the
  // call does so after the change was requested.
  const bookmarkButtonPressed = () => {
    toggle();
    notifyToggled(props);
  };
  return (
    <Box
      {...props}
      bookmark={{ bookmarked: isBookmarked, thanksAction: bookmarkButtonPressed }}
      isReview={post.item_type === feedItemTypes.review}
      onOpen={() => feedItemPressed?.(post.id)}
    />
  );
}

interface Props extends ThoughtProps {
  /**
   * Shaped like the action bar's props, so that each layout can spread it there.
   */
  bookmark: { bookmarked?: boolean; thanksAction: () => void };
  isReview: boolean;
  onOpen: () => void;
}

/**
 * The badge shows the stars given in this post, whereas an episode's badge shows the average from
 * `episode_data`.
 */
function Show({ feedItemData: post, feedPodcastData: show, bookmark, isReview, onOpen }: Props) {
  return (
    <SubjectBox
      artwork={show?.image}
      link="Visit Show Page"
      marks={
        <>
          {isReview && <RatingBadge rating={post.review_stars} />}
          <ThoughtItemActionBar {...bookmark} />
        </>
      }
      onOpen={onOpen}
      subtitle={show?.artist}
      title={show?.title}
    />
  );
}

function Episode({ bookmark, isReview, onOpen, ...props }: Props) {
  const { feedItemData: post, feedPodcastData: show, feedEpisodeData: episode } = props;
  // An empty preview drops the description block, so a missing description leaves no empty press
  // area.
  const description = descriptionPreview(episode?.description ?? '');
  const date = formatTimestamp(episode?.pub_date ?? '', true);
  // Rounds down to whole minutes: 3599 seconds give 59. Under a minute gives 0, which hides the
  // length.
  const minutes = Math.trunc((episode?.audio_length ?? 0) / 60);

  // The bullet is added only after a date, so an episode without one shows just "59 min". The
  // no-break space keeps the number and its unit on one line. The description opens the same page
  // as the box, and its `tabIndex` keeps it from being a second keyboard stop.
  return (
    <SubjectBox
      artwork={episode?.image}
      marks={isReview && <RatingBadge rating={post.episode_data?.review_average} />}
      onOpen={onOpen}
      subtitle={show?.title}
      title={episode?.title}
    >
      {description !== '' && (
        <PressArea onPress={onOpen} tabIndex={-1}>
          <Text numberOfLines={2} style={styles.description}>
            {description}
          </Text>
        </PressArea>
      )}
      <View style={styles.playRow}>
        <PressArea
          aria-label={`Play ${episode?.title ?? 'episode'}`}
          hitSlop={4}
          onPress={() => props.playButtonPressed?.(post.id)}
        >
          <ScaledIcon
            size={CorValues.playButtonSize}
            source={images['final-images/play-button.png']}
          />
        </PressArea>
        <Text style={styles.date}>
          {date}
          {minutes > 0 && (
            <Text style={styles.length}>{`${date && ' • '}${minutes}\u00A0min`}</Text>
          )}
        </Text>
        <ThoughtItemActionBar
          {...bookmark}
          audioURL={episode?.audio}
          downloadAvailable
          episodeID={episode?.id}
          podcastID={show?.id}
        />
      </View>
    </SubjectBox>
  );
}

/**
 * Takes no rating, so a review of a playlist looks like any other post about one.
 */
function List({ feedItemData: post, feedPlaylistData, bookmark, onOpen }: Props) {
  // A separately passed record wins over the copy in the post. If both are missing, the subtitle
  // reads "Empty List" and the title stays empty.
  const list = feedPlaylistData ?? post.playlist_data;
  return (
    <SubjectBox
      artwork={list?.image_array}
      link="Go to list"
      marks={<ThoughtItemActionBar {...bookmark} />}
      onOpen={onOpen}
      subtitle={returnPlaylistText(list)}
      subtitleColour="grey"
      title={list?.title}
    >
      {list?.description ? <Text style={styles.description}>{list.description}</Text> : null}
    </SubjectBox>
  );
}

interface BarProps {
  /** Toggles the bookmark. */
  thanksAction: () => void;
  bookmarked?: boolean;
  downloadAvailable?: boolean;
  /**
   * The rest pattern below collects this, `episodeID` and `audioURL` for the download button. Any
   * prop added here without being destructured there would reach that button too.
   */
  podcastID?: number;
  episodeID?: number;
  audioURL?: string;

  // Not used by the app yet.

  showBookmark?: boolean;
}

/** The right-aligned bookmark and download buttons for a post's item. */
const ThoughtItemActionBar = ({
  thanksAction,
  bookmarked = false,
  showBookmark = true,
  downloadAvailable = false,
  ...episode
}: BarProps) => (
  <View style={styles.bar}>
    {showBookmark ? (
      <BookmarkSwitch
        isBookmarked={bookmarked}
        onPress={thanksAction}
        size={CorValues.largeIconSize + 0.15}
      />
    ) : (
      <View style={styles.room} />
    )}
    {downloadAvailable && <DownloadButton {...episode} />}
  </View>
);

/** A pixel ratio of 2 is taken to mean a small phone. */
const size = PixelRatio.get() === 2 ? 'extraSmall' : 'medium';

/**
 * `date` takes the free width of the play row, which keeps the action bar at the right end. `room`
 * holds the switch's place when the bookmark is hidden.
 */
const styles = StyleSheet.create({
  bar: { alignItems: 'center', flexDirection: 'row', gap: 14, marginLeft: 'auto' },
  room: { flex: 1, height: 50 },
  description: { ...textStyle('medium-regular-textBlack'), lineHeight: 18 },
  playRow: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  date: { ...textStyle(`${size}-regular-black`), flex: 1 },
  length: textStyle(`${size}-regular-grey`),
});
