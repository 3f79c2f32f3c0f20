/*
 * Lays out one episode of a list by filling the slots of `ItemCard`: the picture, the controls
 * below the titles, and a footer with listeners and rating. The component keeps no state of its
 * own; data comes in as props and is passed down, and presses leave by two paths. A press on the
 * card calls the `onBlockClickNavigation` prop, while a press on the play control dispatches
 * `launchPlayer`.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import type { PictureSource } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { launchPlayer } from '../launch';
import type { PlayingEpisode } from '../records';
import { EpisodeControls } from './EpisodeControls';
import { EpisodeFooter } from './EpisodeFooter';
import { ItemArtwork, ItemCard } from './ItemCard';

interface Props {
  /**
   * Without an ID, `play` does nothing and the plain play button isn't rendered, but `open` still
   * calls its callback, with `undefined`.
   */
  episodeID?: number;
  podcastID?: number;
  /** If omitted, the player fetches the episode's details. */
  episodeDetails?: PlayingEpisode;
  /**
   * Handed to `launchPlayer` with the episode; it has no effect on how the row looks.
   */
  playNextEpisode?: boolean;
  audioURL?: string;
  primaryTitle?: string;
  secondaryTitle?: string;
  displayImage?: PictureSource | null;
  /** ISO format, with a "T" between date and time. */
  publishedDate?: string;
  /** The playback position, in seconds like the duration. */
  playingEpisodeTime?: number;
  playingEpisodeDuration?: number;
  isEnded?: boolean;
  /** May contain HTML. */
  description?: string;
  episodeRatingAverage?: number;
  numOfRatings?: number;
  friendListenCount?: number;
  friendsListenedUserImages?: string[];
  /** When false, the only control is a play button with `textBesidesPlayButton`. */
  showTimeInformation?: boolean;
  textBesidesPlayButton?: string;
  /** Whether the listeners shown are the episode's or the show's. */
  blockType?: 'episode' | 'podcast';
  onBlockClickNavigation?: (episodeID: number | undefined) => void;
  /** On the downloads page, pressing the row opens nothing. */
  isDownloadPage?: boolean;
  navigation?: NavigationHandle | null;
  style?: StyleProp<ViewStyle>;

  // Not used by the app yet.

  topPadding?: number;
  bottomPadding?: number;
}

/** An episode in a list, with its controls, listeners and rating. */
export function EpisodeRow({
  episodeID,
  podcastID,
  episodeDetails,
  playNextEpisode = false,
  audioURL,
  primaryTitle = '',
  secondaryTitle = '',
  displayImage,
  publishedDate,
  playingEpisodeTime = 0,
  playingEpisodeDuration = 0,
  isEnded = false,
  description = '',
  episodeRatingAverage = 0,
  numOfRatings = 0,
  friendListenCount = 0,
  friendsListenedUserImages,
  showTimeInformation = true,
  textBesidesPlayButton = '',
  blockType = 'episode',
  onBlockClickNavigation,
  isDownloadPage = false,
  navigation,
  style,
  topPadding = 0,
  bottomPadding = 0,
}: Props) {
  const open = () => onBlockClickNavigation?.(episodeID);
  const play = () => {
    // Compares with `undefined` instead of testing for truth, so an ID of 0 would still launch.
    if (episodeID !== undefined) dispatch(launchPlayer(episodeID, episodeDetails, playNextEpisode));
  };

  // Both variants start playback through the same `play`. The plain button's label falls back to
  // the title when its text is empty, so a row titled "Seven" is announced as "Play Seven".
  // Without an ID the second branch yields `false`, which React renders as nothing.
  const controls = showTimeInformation ? (
    <EpisodeControls
      audioURL={audioURL}
      duration={playingEpisodeDuration}
      episodeID={episodeID}
      isPlayed={isEnded}
      onPlay={play}
      podcastID={podcastID}
      position={playingEpisodeTime}
      publishedDate={publishedDate}
      title={primaryTitle}
    />
  ) : (
    episodeID !== undefined && (
      <PressArea
        aria-label={textBesidesPlayButton || `Play ${primaryTitle}`}
        hitSlop={8}
        onPress={play}
        style={styles.play}
      >
        <ScaledIcon size={0.9} source={images['final-images/play-icon.png']} />
        <Text style={textStyle('medium-regular-headingBlack')}>{textBesidesPlayButton}</Text>
      </PressArea>
    )
  );

  // An undefined `onOpen` disables the press areas of `ItemCard`. The two paddings become margins
  // around the top row, inside the card's border. The footer's ID has to match `blockType`: for
  // episode 7 of show 3 it is 7 with 'episode' and 3 with 'podcast'.
  return (
    <ItemCard
      artwork={<ItemArtwork source={displayImage} />}
      controls={controls}
      description={description}
      onOpen={isDownloadPage ? undefined : open}
      primaryTitle={primaryTitle}
      secondaryTitle={secondaryTitle}
      style={style}
      topStyle={{ marginBottom: bottomPadding, marginTop: topPadding }}
    >
      <EpisodeFooter
        count={friendListenCount}
        itemID={blockType === 'episode' ? episodeID : podcastID}
        itemType={blockType}
        navigation={navigation}
        pictures={friendsListenedUserImages}
        rating={episodeRatingAverage}
        ratingCount={numOfRatings}
      />
    </ItemCard>
  );
}

/**
 * `flex-start` keeps the press area as wide as its icon and text; otherwise it would stretch
 * across the column.
 */
const styles = StyleSheet.create({
  play: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: CorValues.halfPadding,
  },
});
