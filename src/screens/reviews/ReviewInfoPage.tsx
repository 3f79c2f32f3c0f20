import { ScrollView, StyleSheet, View } from 'react-native';
import { convertDateToHowLongAgoString } from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import type { FeedItemRecord } from '@/server/caches/entityRecords';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { hasFailed } from '@/ui_kit/loading/LoadStatus';
import { Pending } from '@/ui_kit/loading/Pending';
import { useRecord } from '@/ui_kit/loading/useRecord';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import type { PageProps } from '../page';

/** One review in full. */
export function ReviewInfoPage({ navigation, route }: PageProps<'ReviewInfoPage'>) {
  const { record: review, ...loadStatus } = useRecord('feedItemDataCache', route.params.feedItemID);
  return (
    <ScreenWrapper
      headerTitle="Review Details"
      leftButton={AppManager.getHeaderButtonObject(images['final-images/ic_back.png'], () =>
        AppManager.goBackPage(1, navigation),
      )}
    >
      {!review && hasFailed(loadStatus) ? (
        <Pending loadStatus={loadStatus} failure="This review could not be loaded." />
      ) : (
        <ScrollView>
          <Art review={review} />
          <View style={styles.titles}>
            <Text style={textStyle('regular-semiBold-black')}>{review?.podcast_data?.title}</Text>
            <Text style={textStyle('regular-regular-blueGrey')}>{review?.episode_data?.title}</Text>
          </View>
          <Author review={review} />
          <Text style={styles.text}>{review?.review_text}</Text>
        </ScrollView>
      )}
    </ScreenWrapper>
  );
}

interface Props {
  /** Undefined while loading. */
  review?: FeedItemRecord;
}

function Art({ review }: Props) {
  const episode = review?.episode_data;
  const source = episode ? { uri: episode.image } : images['final-images/podcast_placeholder.png'];
  return (
    <View style={styles.art}>
      <AppImage blurRadius={50} source={source} style={styles.fill} />
      <AppImage resizeMode="contain" source={source} style={styles.fill} />
      {/* The play button has no action, so it is hidden from screen readers. */}
      <PressArea aria-hidden style={styles.play} tabIndex={-1}>
        <ScaledIcon
          size={1.3 * CorValues.playButtonSize}
          source={images['final-images/play-button.png']}
        />
      </PressArea>
    </View>
  );
}

const Author = ({ review }: Props) => (
  <View style={styles.author}>
    <ProfilePicture
      size={CorValues.profilePicSize}
      source={AppManager.getImageURI(review?.user_data?.profile_url)}
      fallback={images['final-images/profile_icon.png']}
    />
    <View style={styles.lines}>
      <Text numberOfLines={1} style={textStyle('medium-semiBold-black')}>
        {review?.user_data?.username}
      </Text>
      <View style={styles.line}>
        <ScaledIcon size={CorValues.smallIconSize} source={star} />
        <Text style={styles.small}>Reviewed</Text>
        <Text numberOfLines={1} style={styles.small}>
          {convertDateToHowLongAgoString(review?.created_date ?? '')}
        </Text>
      </View>
    </View>
    <View style={styles.line}>
      <ScaledIcon size={0.7} source={star} />
      <Text style={textStyle('regular-semiBold-iconGrey')}>
        {review ? (review.review_stars ?? 0).toFixed(1) : '0'}
      </Text>
    </View>
  </View>
);

const star = images['final-images/ic_star-grey.png'];
const { padding, doublePadding } = CorValues;

const styles = StyleSheet.create({
  art: { backgroundColor: colours.black, height: 200, overflow: 'hidden' },
  fill: { height: '100%', position: 'absolute', width: '100%' },
  play: { position: 'absolute', right: 1.5 * padding, top: 200 - 60 },
  titles: { backgroundColor: colours.offWhite, gap: 4, padding },
  author: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colours.iconGrey,
    borderTopWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    padding,
  },
  lines: { flex: 1, gap: 4, marginLeft: padding },
  line: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  small: textStyle('extraSmall-semiBold-iconGrey'),
  text: {
    ...textStyle('regular-medium-iconGrey'),
    lineHeight: 20,
    padding,
    paddingBottom: doublePadding,
  },
});
