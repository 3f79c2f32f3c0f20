import '@/testing/phone';
import '@/testing/audio';
import { fireEvent, render, screen, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { ModalHost } from '@/core/dialogs/ModalHost';
import { getState, store } from '@/core/store';
import type { FeedLocation } from '@/state/feed/feeds';
import { feedItem } from '@/state/feed/records';
import { episodePost } from '@/testing/posts';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { advanceTime } from '@/testing/time';
import { PostCard } from './PostCard';

const navigation = { dispatch: jest.fn() };
const press = (name: string) =>
  fireEvent.press(screen.getByRole('button', { name })).then(() => advanceTime());

async function show(fields: object, feedLocation: FeedLocation = 'feed_following') {
  const post = feedItem(episodePost(1, fields));
  if (!post) throw new Error('That is no post');
  await render(
    <Provider store={store}>
      <ModalHost>
        <PostCard feedLocation={feedLocation} navigation={navigation} post={post} />
      </ModalHost>
    </Provider>,
  );
}

const own = { is_own_feed_item: true };
const inGroup = { group_id: 0, group_name: 'Night Owls' };
const asAdmin = { ...inGroup, is_group_admin: true };
const textOnly = { linked_entity_type: 'None', linked_entity_data: null };
const by = (relation: object) => ({ user_details: { user_id: 2, username: 'omar', ...relation } });
const asked = by({ is_private: true, is_requesting: true });

withSignedInUser();
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(async () => {
  // Lets the double-tap guard expire before the next test.
  await advanceTime(1000);
  jest.useRealTimers();
});

test('a post grows older while it is shown', async () => {
  jest.setSystemTime(new Date('2021-03-05T10:00:10Z'));
  await show({ created_date: '2021-03-05 10:00:00' });
  expect(screen.getByText('Just Now')).toBeVisible();
  await advanceTime(5 * 60_000);
  expect(screen.getByText('5m')).toBeVisible();
});

test.each([
  [{ ...own, ...asAdmin }, 'Edit post, Remove post, Hide from others, Share, Pin post'],
  [{ ...own, ...textOnly, is_hidden: true }, 'Edit post, Remove post, Unhide from others'],
  [{ ...asAdmin, is_pinned_feed_item: true }, 'Remove post, Remove member, Unpin Post'],
  [{}, 'Report, Follow, Share'],
  [{ ...textOnly, ...asked }, 'Report, Unfollow'],
])('the menu of %j has %s', async (fields, entries) => {
  await show(fields);
  await press('Post menu');
  const lines = within(screen.getByTestId('cog-menu')).getAllByText(/./);
  expect(lines.map(({ children }) => children.join('')).join(', ')).toBe(`${entries}, Cancel`);
});

test('a post that an earlier run of the app has hidden isn’t called public', async () => {
  putSlices({ unsentProtections: [{ kind: 'post', id: 1 }] });
  await show(own, 'profile_feed');
  await press('Private');
  expect(screen.getByText('Unhide from others')).toBeVisible();
});

test('a member has no menu at the post of another', async () => {
  await show(inGroup);
  expect(screen.queryByRole('button', { name: 'Post menu' })).toBeNull();
});

test.each([
  ['feed_following', {}, 'Mar 4'],
  ['feed_following', { ...own, ...inGroup }, 'Night Owls'],
  ['feed_everyone', inGroup, 'Follow'],
  ['feed_everyone', asked, 'Requested'],
  ['feed_everyone', own, 'Public'],
  ['profile_feed', { ...own, ...inGroup, is_hidden: true }, 'Private'],
  ['particular_user', {}, 'Follow'],
  ['particular_user', by({ is_following: true }), 'Mar 4'],
  ['particular_group', { ...inGroup, ...by({ is_following: true }) }, 'Following'],
  ['particular_group', { ...own, ...inGroup }, 'Night Owls'],
  ['single_feed_post', inGroup, 'Mar 4'],
] as const)('in %s, %j reads "%s" under the name', async (feedLocation, fields, text) => {
  await show(fields, feedLocation);
  expect(screen.getByText(text)).toBeTruthy();
});

test('a follow is shown optimistically, and rolled back when it is rejected', async () => {
  serve({ 'v2/user/alter-follow-user': 'silent' });
  await show({}, 'feed_everyone');
  await press('Follow');
  expect(screen.getByText('Following')).toBeTruthy();
  await advanceTime(120_000);
  expect(screen.getByText('Follow')).toBeTruthy();
});

test('the editor is given the text, the mentions and the stars', async () => {
  await show({
    ...own,
    linked_entity_data: { episode_id: 9, user_episode_rating: 4 },
    review_text: 'hi  nice',
    tagged_users: [{ position: 2, user_id: 3, username: 'priya' }],
  });
  await press('Post menu');
  await press('Edit post');
  expect(navigation.dispatch.mock.lastCall[0].payload).toEqual({
    name: 'EditFeedPage',
    params: {
      feedLocation: 'feed_following',
      feedPostDetails: {
        id: 1,
        review_text: 'hi  nice',
        tagged_user_data: { 2: { userID: 3, username: 'priya' } },
        itemType: 'episode',
        review_star_rating: 4,
        episodeID: 9,
      },
    },
  });
});

test.each([
  [600, 600, true],
  [599, 600, false],
  [0, 0, false],
])('%i seconds of %i are heard to the end: %s', async (played_duration, audio_length, isEnded) => {
  await show({ linked_entity_data: { episode_id: 9, played_duration, audio_length } });
  expect(screen.queryByText(/✓/) !== null).toBe(isEnded);
});

test('the player gets an episode or a show’s first one without the author’s stars', async () => {
  serve({ 'v2/episode/my-listen-progress': { body: { played_duration: 0 } } });
  const playing = () => getState().episodePlayer.playingEpisodeDetails;
  const episode = {
    title: 'One',
    audio_url: 'https://audio.example/1.mp3',
    user_episode_rating: 4,
  };

  await show({ linked_entity_data: { ...episode, episode_id: 8 } });
  await press('Play One');
  expect(playing()?.episode_id).toBe(8);
  expect(playing()?.user_episode_rating).toBeUndefined();

  const first_episode = { ...episode, episode_id: 9 };
  await show({
    linked_entity_type: 'podcast',
    linked_entity_data: { podcast_id: 5, first_episode },
  });
  await press('Play first episode');
  expect(playing()?.episode_id).toBe(9);
  expect(playing()?.user_episode_rating).toBeUndefined();
});
