import { StyleSheet } from 'react-native';
import { userTypes } from '@/core/constants/server';
import { dispatch, useSelector } from '@/core/store';
import { getLikeUsers } from '@/state/feed/FeedActionCreators';
import { noLikers } from '@/state/feed/newFeedSlice';
import { likesSlot } from '@/state/slots';
import type { UserDetails } from '@/state/user/records';
import { counted } from '@/ui_kit/format/counted';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { useSlot } from '@/ui_kit/loading/useSlot';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { openProfileOrOwnTab, personOf } from '@/ui_kit/people/person';
import { followOf } from '@/ui_kit/people/useFollow';
import type { PageProps } from '../page';
import { PostFrame } from './PostFrame';

const heart = images['final-images/likes-header.png'];

/** The people who like a post. The signed-in user is listed first. */
export function LikesPage({ navigation, route }: PageProps<'LikesPage'>) {
  const { feedID, numOfLikes, userHasLiked } = route.params;
  const own = useSelector(({ userProfileData }) => userProfileData);
  const { record: stored, ...loadStatus } = useSlot({
    slot: likesSlot,
    id: feedID,
    idIn: ({ newFeed }) => newFeed.likeUsersFeedItemID,
    // `noLikers` is the initial value, before the first response.
    recordIn: ({ newFeed: { likeUsersObject } }) =>
      likeUsersObject === noLikers ? undefined : likeUsersObject.all,
    load: () => dispatch(getLikeUsers(feedID)),
  });

  const others = stored?.filter(({ user_id }) => user_id !== own?.id) ?? [];
  const likers: UserDetails[] = userHasLiked && own ? [personOf(own), ...others] : others;
  // The count is the post's, which still includes somebody whom the user has blocked since.
  const hasNone = loadStatus.state === 'ready' && likers.length === 0;

  const renderLiker = (liker: UserDetails) => (
    <PersonRow
      onPress={(userID) => openProfileOrOwnTab(userID, navigation)}
      person={
        liker.user_type
          ? { ...liker, is_podcaster: liker.user_type === userTypes.podcaster }
          : liker
      }
      shows="nothing"
      tickOnPicture
    >
      {liker.is_following !== undefined && <FollowButton {...followOf(liker)} />}
    </PersonRow>
  );

  return (
    <PostFrame
      heading={numOfLikes > 0 && !hasNone ? counted(numOfLikes, 'Like') : 'Likes'}
      navigation={navigation}
      picture={heart}
    >
      <RowList
        loadStatus={loadStatus}
        empty={<EmptyState heading="No likes yet" imageSource={heart} />}
        failure="The likes could not be loaded."
        keyOf={({ user_id }) => user_id}
        listContainerStyles={styles.list}
        placeholder={
          <Placeholders count={12}>
            <PersonRowPlaceholder />
          </Placeholders>
        }
        renderRow={renderLiker}
        rows={loadStatus.state === 'loading' ? undefined : likers}
      />
    </PostFrame>
  );
}

const styles = StyleSheet.create({ list: { paddingBottom: 60 } });
