import { useEffect, useState } from 'react';
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { StarRating } from '@/ui_kit/fields/StarRating';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { Cover } from '@/ui_kit/tiles/Cover';
import { isHiddenFromFeed, rate, switchFeed } from '../ratingAndVisibility';
import type { PlayingEpisode } from '../records';
import { EpisodeButtons } from './EpisodeButtons';
import { Marquee } from './Marquee';
import { Transport } from './Transport';
import { usePlayingPicture } from './usePlayingPicture';

interface FullPlayerHandlers {
  expandPlayerHandler: () => void;
  goToPodcastPageHandler: () => void;
  goToAddReviewPageHandler: () => void;
  onShareButtonPressed: () => void;
  openTimerPopupHandler: () => void;
}

/**
 * The full-screen player. Until the episode has loaded, it shows only its frame and a spinner. In a
 * low window the artwork shrinks first; then the texts scroll, so that the controls stay in sight.
 */
export function FullPlayer(handlers: FullPlayerHandlers) {
  const episode = useSelector(({ episodePlayer }) => episodePlayer.playingEpisodeDetails);
  const stars = useSelector(({ episodePlayer }) => episodePlayer.playingEpisodeRating);
  useOwnStars(episode);
  return (
    <View style={styles.player}>
      <View style={styles.head}>
        <PressArea
          aria-label="Minimise the player"
          onPress={handlers.expandPlayerHandler}
          style={styles.minimise}
        >
          <ScaledIcon source={images['final-images/podcast-player/minimize_player.png']} />
        </PressArea>
        <FeedSwitch />
      </View>
      <ScrollView
        alwaysBounceVertical={false}
        contentContainerStyle={styles.aboutRows}
        style={styles.about}
      >
        <Artwork episode={episode} />
        <View style={styles.texts}>
          <Marquee style={styles.title}>{episode?.title ?? ''}</Marquee>
          <Link
            onPress={handlers.goToPodcastPageHandler}
            style={styles.podcast}
            text={episode?.parent_podcast_title}
          />
        </View>
        <View style={styles.opinion}>
          <StarRating onPress={rate} rating={stars} starPadding={16} starSize={0.6} />
          <Link isUnderlined onPress={handlers.goToAddReviewPageHandler} text="Add a review" />
        </View>
      </ScrollView>
      <View style={styles.controls}>
        <Transport />
        <EpisodeButtons {...handlers} />
      </View>
    </View>
  );
}

/**
 * An episode record from a list lacks the user's rating, so this fetches the reviews, which have
 * it.
 */
function useOwnStars(episode: PlayingEpisode | null): void {
  const unknownID = episode?.user_episode_rating === undefined ? episode?.episode_id : undefined;
  useEffect(() => {
    if (unknownID !== undefined) dispatch(getReviewsForEpisodePage(unknownID));
  }, [unknownID]);
}

function FeedSwitch() {
  const isShown = !useSelector(isHiddenFromFeed);
  const radio = isShown ? 'final-images/radio-filled.png' : 'final-images/radio-empty.png';
  return (
    <PressArea aria-checked={isShown} onPress={switchFeed} role="switch" style={styles.feed}>
      <Text style={textStyle('medium-medium-headingBlack')}>Show on my feed</Text>
      <ScaledIcon source={images[radio]} />
    </PressArea>
  );
}

/** In points. A smaller artwork would only be a speck. */
const smallestArtwork = 40;

/** Takes the height that the other rows leave, up to a share of the window. */
function Artwork({ episode }: { episode: PlayingEpisode | null }) {
  const { width, height } = useWindowDimensions();
  const [size, setSize] = useState(0);
  const address = usePlayingPicture();
  const isDownloaded = Boolean(episode?.downloaded_url);
  return (
    <View
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout.height)}
      style={[styles.artwork, { maxHeight: Math.min(width * 0.64, height * 0.34) }]}
    >
      {size >= smallestArtwork && (
        <View style={styles.cover}>
          <Cover
            borderRadius={isDownloaded ? CorValues.borderRadius : 0}
            resizeMode={isDownloaded ? 'cover' : 'contain'}
            size={size}
            uri={address}
          />
        </View>
      )}
    </View>
  );
}

interface LinkProps {
  text: string | undefined;
  onPress: () => void;
  isUnderlined?: boolean;
  style?: StyleProp<ViewStyle>;
}

const Link = ({ text, onPress, isUnderlined = false, style }: LinkProps) => (
  <PressArea
    disabled={!text}
    hitSlop={{ top: 8, bottom: 8 }}
    onPress={onPress}
    role="link"
    style={[styles.link, style]}
  >
    <Text numberOfLines={1} style={[styles.linkText, isUnderlined && styles.underlined]}>
      {text}
    </Text>
  </PressArea>
);

const styles = StyleSheet.create({
  player: {
    alignItems: 'center',
    flex: 1,
    paddingBottom: 8,
    paddingHorizontal: CorValues.padding,
  },
  head: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  minimise: { height: 44, justifyContent: 'center', width: 60 },
  feed: { alignItems: 'center', flexDirection: 'row', gap: 8, height: 44 },
  // Nine to one keeps the gaps between all rows nearly equal.
  about: { alignSelf: 'stretch', flexGrow: 9 },
  aboutRows: { alignItems: 'center', flexGrow: 1, justifyContent: 'space-evenly' },
  controls: { alignSelf: 'stretch', flexGrow: 1, justifyContent: 'space-between' },
  artwork: { alignSelf: 'stretch', flexGrow: 1 },
  // Out of the layout's flow, so that the artwork can shrink again.
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center' },
  texts: { alignItems: 'center', alignSelf: 'stretch', gap: 4 },
  title: textStyle('extraLarge-bold-headingBlack'),
  podcast: { maxWidth: '90%' },
  opinion: { alignItems: 'center', gap: 6 },
  link: { justifyContent: 'center', minHeight: 28 },
  linkText: textStyle('regular-medium-linkBlue'),
  underlined: { textDecorationLine: 'underline' },
});
