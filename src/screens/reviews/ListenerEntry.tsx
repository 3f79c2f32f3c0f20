import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { showMenu } from '@/core/dialogs/showMenu';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { StarRating } from '@/ui_kit/fields/StarRating';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { MentionText } from '@/ui_kit/mentions/MentionText';
import { PersonPicture } from '@/ui_kit/people/PersonPicture';
import { openProfileOrOwnTab } from '@/ui_kit/people/person';
import { NameLine } from './NameLine';
import { editReview, removeReview, type ShownReview } from './ownReview';

interface Props extends ShownReview {
  isOwn: boolean;
  /** Called once the server has removed the user's own review. */
  onRemoved?: () => void;
}

/** A listener's row, with their star rating and review. */
export function ListenerEntry({ isOwn, onRemoved, ...shown }: Props) {
  const { review, mode, navigation } = shown;
  const { user_details: listener, episode_id: episodeID, episode_title } = review;
  const person = listener ?? { user_id: 0 };
  const openListener = listener && (() => openProfileOrOwnTab(listener.user_id, navigation));
  const openEpisode = () =>
    episodeID &&
    AppManager.gotoPage(navigablePages.episodeDetails, { episodeID }, false, navigation);
  const offerMenu = () =>
    showMenu([
      { text: 'Edit post', action: () => editReview(shown) },
      { text: 'Remove post', action: () => removeReview(shown, onRemoved) },
    ]);

  return (
    <View role="article" style={styles.entry}>
      <PersonPicture hasTick onPress={openListener} person={person} size={pictureSize} />
      <View style={styles.lines}>
        <NameLine onPress={openListener} person={person} />
        {mode === 'podcast' && episode_title ? (
          <PressArea disabled={!episodeID} onPress={openEpisode} style={styles.link}>
            <Text numberOfLines={1} style={styles.linkText}>
              {episode_title}
            </Text>
          </PressArea>
        ) : null}
        {isOwn ? <OwnOpinion {...shown} /> : <Opinion {...shown} />}
      </View>
      {isOwn && (
        <PressArea aria-label="Post menu" hitSlop={10} onPress={offerMenu}>
          <ScaledIcon source={images['final-images/sub-menu-icon.png']} />
        </PressArea>
      )}
    </View>
  );
}

function Opinion({ review, navigation }: ShownReview) {
  const { review_stars = 0, review_text, tagged_users } = review;
  return (
    <>
      {review_stars > 0 && <StarRating disabled rating={review_stars} starSize={0.3} />}
      <MentionText
        mentions={tagged_users}
        navigation={navigation}
        opensOwnTab
        style={textStyle('large-regular-darkGrey')}
        text={review_text}
      />
    </>
  );
}

function OwnOpinion(shown: ShownReview) {
  const { feed_item_id, review_stars, review_text, tagged_users } = shown.review;
  const isBeingSaved = useSelector(
    ({ episodes, podcasts }) =>
      (episodes.episodeFeedUpdating || podcasts.podcastEpisodeFeedUpdating) &&
      (episodes.updatingEpisodeFeedID ?? podcasts.updatingPodcastEpisodeFeedID) === feed_item_id,
  );

  if (isBeingSaved) {
    return (
      <Placeholders label="Saving" style={styles.bars}>
        <Placeholder height={15} style={styles.bar} width={AppManager.getPercentageWidth(65)} />
        <Placeholder height={15} width={AppManager.getPercentageWidth(45)} />
      </Placeholders>
    );
  }
  if (review_text || review_stars || tagged_users.length > 0) return <Opinion {...shown} />;
  return (
    <PressArea hitSlop={{ bottom: 12 }} onPress={() => editReview(shown)} style={styles.link}>
      <Text style={[styles.linkText, styles.underlined]}>Rate & review</Text>
    </PressArea>
  );
}

const pictureSize = 50;

const styles = StyleSheet.create({
  entry: {
    alignItems: 'flex-start',
    borderBottomColor: colours.sectionBorderColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: CorValues.padding,
    paddingVertical: 12,
  },
  lines: { flex: 1, gap: 5, justifyContent: 'center', minHeight: pictureSize },
  link: { alignSelf: 'flex-start', maxWidth: '100%' },
  linkText: { ...textStyle('large-regular-linkBlue'), lineHeight: 20 },
  underlined: { textDecorationLine: 'underline' },
  bars: { gap: 6 },
  bar: { maxWidth: '100%' },
});
