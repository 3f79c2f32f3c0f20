import type { Page } from '@playwright/test';
import type { Params, Reader, Subject } from './changeKinds';
import type { DemoService } from './demoService';
import { makeList } from './lists';
import { openRoute, shown, shownButton } from './steps';

/** What the rows of `changes.ts` are about, and how they read the service's records. */

export const [dana, omar, ezra, kofi] = [1, 2, 21, 30];
/** A group in which Dana and Ezra are, and a private one of hers. */
export const [groupID, privateGroupID] = [301, 303];
/** A show that Dana has nothing to do with yet, and an episode. */
export const [podcastID, episodeID] = [3, 1500];
const title = 'Deep Kitchen';

export const exists =
  (of: string, fields: object): Reader<boolean> =>
  async (service) =>
    (await service.records(of, fields)).length > 0;
export const not =
  (read: Reader<boolean>): Reader<boolean> =>
  async (service) =>
    !(await read(service));
export const all =
  (of: string, name: string, fields: object): Reader<string[]> =>
  async (service) =>
    (await service.records(of, fields)).map((record) => String(record[name]));
export const fieldOf =
  <Value = string>(of: string, id: number, name: string): Reader<Value> =>
  async (service) =>
    (await service.records(of, { id }))[0]?.[name] as Value;

export const isIn =
  (group: number, personId: number, role: 'member' | 'admin' = 'member'): Reader<boolean> =>
  async (service) => {
    const members = fieldOf<{ personId: number; isAdmin: boolean }[]>('groups', group, 'members');
    const found = (await members(service)).find((member) => member.personId === personId);
    return role === 'admin' ? found?.isAdmin === true : found !== undefined;
  };

/** Calls a REST path or a command as somebody, and returns the id in the response. */
async function as(user: string, service: DemoService, call: object, id = ''): Promise<number> {
  const answer = (await service.control('act', { as: user, ...call })) as Record<string, number>;
  return answer[id] ?? 0;
}
const danaCalls = (service: DemoService, path: string, fields: object, id?: string) =>
  as('dana', service, { path: `v2/${path}`, ...fields }, id);
const danaCommands = (service: DemoService, command: string, fields: object) =>
  as('dana', service, { command, ...fields });

// Each test gets a new one of these, so that it can do what can't be undone.

type Made<State = boolean> = (service: DemoService) => Promise<Subject<State>>;

const toDelete = (of: string, id: number, at: Params): Subject<boolean> => ({
  at,
  read: not(exists(of, { id })),
});

const writePost = (user: string, service: DemoService, fields = {}) => {
  const post = { path: 'v2/feed/create-feed-item', review_text: 'Hear this', ...fields };
  return as(user, service, post, 'feed_item_id');
};

export const ownPost: Made = async (service) => {
  const feedItemID = await writePost('dana', service);
  return toDelete('posts', feedItemID, ['SingleFeedPage', { feedItemID }]);
};

/** Omar's post in a new group of Dana's. */
async function omarsPost(service: DemoService) {
  const group = await makeGroup(service);
  await as('omar', service, { path: 'v2/groups/join-multiple-groups', group_ids: [group] });
  return { group, feedItemID: await writePost('omar', service, { group_id: group }) };
}
export const memberPost: Made = async (service) => {
  const { feedItemID } = await omarsPost(service);
  return toDelete('posts', feedItemID, ['SingleFeedPage', { feedItemID }]);
};
export const member: Made = async (service) => {
  const { group, feedItemID } = await omarsPost(service);
  return { at: ['SingleFeedPage', { feedItemID }], read: not(isIn(group, omar)) };
};

/** A post without comments: a long list wouldn't render the last one. */
export const comments: Made<string[]> = async (service) => {
  const postId = await writePost('dana', service);
  return {
    at: ['UserCommentsPage', { feedItem: { id: postId } }],
    read: all('comments', 'text', { postId }),
  };
};
export const ownComment: Made = async (service) => {
  const { at, read } = await comments(service);
  const item_id = (await service.records('posts', { authorId: dana })).at(-1)?.id;
  await danaCommands(service, 'add_comment_for_feed_item', { item_id, comment: 'Hear this' });
  return { at, read: async () => (await read(service)).length === 0 };
};

const makeGroup = (service: DemoService) =>
  danaCalls(service, 'groups/create-new-group', { name: 'New', description: 'New' }, 'group_id');
export const ownGroup: Made = async (service) => {
  const id = await makeGroup(service);
  return toDelete('groups', id, ['EditGroupPage', { groupID: id }]);
};
export const groupPicture: Made = async (service) => {
  const id = await makeGroup(service);
  const picture = `media/groups/${id}.png`;
  return { at: ['EditGroupPage', { groupID: id }], read: not(exists('groups', { id, picture })) };
};

export const ownList: Made = async (service) => {
  const playlistID = await makeList(service, 'New', []);
  return toDelete('playlists', playlistID, ['ListEditPage', { playlistID }]);
};
export const listWithShow: Made = async (service) => {
  const id = await makeList(service, 'Short', [{ podcast_id: [podcastID] }]);
  return { at: ['ListEditPage', { playlistID: id }], read: exists('playlists', { id, items: [] }) };
};
export const emptyList: Made = async (service) => {
  const id = await makeList(service, 'Empty', []);
  const read = not(exists('playlists', { id, items: [] }));
  return { at: ['ListAddPage', { playlistID: id }], read };
};

const setPrivate = (service: DemoService, approve_followers: boolean) =>
  danaCommands(service, 'update_user_profile', { data: { approve_followers } });
async function followAnew(service: DemoService) {
  await as('omar', service, { command: 'unfollow_user_with_id', user_id: dana });
  await as('omar', service, { command: 'follow_users_with_ids', id_array: [dana] });
}
export const followRequest: Made = async (service) => {
  const asking = all('follows', 'followerId', { followeeId: dana, isAccepted: false });
  for (const user_id of await asking(service)) {
    await danaCommands(service, 'accept_reject_user_follow', { user_id, accepted: false });
  }
  await setPrivate(service, true);
  await followAnew(service);
  return {
    at: ['FollowRequestsPage'],
    read: exists('follows', { followerId: omar, followeeId: dana, isAccepted: true }),
  };
};
export const joinRequest: Made = async (service) => {
  const group_id = privateGroupID;
  const asking = await fieldOf<number[]>('groups', group_id, 'requestIds')(service);
  for (const user_id of asking) {
    const answer = { group_id, user_id, accept_request: false };
    await danaCalls(service, 'groups/accept-or-reject-join-request', answer);
  }
  if (await isIn(group_id, omar)(service)) {
    await danaCalls(service, 'groups/kick-user', { group_id, user_id: omar });
  }
  await as('omar', service, { path: 'v2/groups/join-a-group', group_id });
  return { at: ['GroupRequestPage', { requestCount: 1 }], read: isIn(group_id, omar) };
};
export const alert: Made = async (service) => {
  await setPrivate(service, false);
  await followAnew(service);
  const fields = { receiverId: dana, senderId: omar, kind: 'follow_alert' };
  return { at: ['Alerts'], read: not(exists('notifications', fields)) };
};

const isBlocked = exists('blocks', { blockerId: dana, blockedId: kofi });
export const stranger: Made = async (service) => {
  await danaCommands(service, 'unblock_user_with_user_id', { user_id: kofi });
  return { at: ['BlockUserPage', { userID: kofi, userDetails: {} }], read: isBlocked };
};
export const blockedPerson: Made = async (service) => {
  for (const user_id of await all('blocks', 'blockedId', { blockerId: dana })(service)) {
    await danaCommands(service, 'unblock_user_with_user_id', { user_id });
  }
  await danaCommands(service, 'block_user_with_user_id', { user_id: kofi });
  return { at: ['BlockedUsersPage'], read: not(isBlocked) };
};

export const subscription: Made = async (service) => {
  const fields = { podcast_id: podcastID, should_subscribe: true };
  await danaCalls(service, 'podcast/manage-single-subscription', fields);
  const read = not(exists('subscriptions', { personId: dana, showId: podcastID }));
  return { at: ['AllMyShowsPage'], read };
};
export const unfinishedEpisode: Made = async (service) => {
  const heard = all('listens', 'episodeId', { personId: dana, isPlayed: false });
  for (const episode_id of await heard(service)) {
    await danaCommands(service, 'remove_continue_listening_with_episode_id', { episode_id });
  }
  const progress = { episode_id: episodeID, played_duration: 60 };
  await danaCalls(service, 'episode/set-listen-progress', progress);
  const read = exists('listens', { personId: dana, episodeId: episodeID, isDismissed: true });
  return { at: ['AllContinueListensPage'], read };
};
export const recommendation: Made = async (service) => {
  const item = { item_type: 'podcast', item_id: podcastID, recommend_text: 'Hear this' };
  const command = 'create_recommendation_for_item_type';
  await as('omar', service, { command, ...item, id_array: [dana] });
  const read = not(exists('recommendations', { senderId: omar, receiverId: dana }));
  return { at: ['AllRecommendationsPage'], read };
};

export const suggestedPerson: Made = async (service) => {
  const unwanted = fieldOf<number[]>('people', dana, 'unwantedIds');
  const before = await unwanted(service);
  return { at: ['Feed'], read: async () => (await unwanted(service)).length > before.length };
};
export async function findSuggestion(page: Page) {
  await shown(page, 'Feed').hover();
  while (
    !(await shownButton(page, /^Remove /)
      .first()
      .isVisible())
  ) {
    await page.mouse.wheel(0, 200);
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
}

export const password: Made = async (service) => {
  const old_password = await fieldOf('people', dana, 'password')(service);
  const data = { old_password, new_password: 'sonavera-demo' };
  await danaCommands(service, 'change_user_password', { data });
  return { at: ['NewPasswordPage'], read: exists('people', { id: dana, password: 'second-one' }) };
};

export const typePassword = (page: Page) =>
  page.getByTestId('sign-up-password').filter({ visible: true }).fill('second-one');

const podcastDetails = { itunesID: 700000003, title, artist: '', image: '' };
const hosts = exists('shows', { id: podcastID, hostId: dana });
export const unclaimedShow: Made = async (service) => {
  if (await hosts(service)) {
    await danaCommands(service, 'delete_claimed_podcast', { podcast_id: podcastID });
  }
  return { at: ['VerifyPodcastPage', { podcastDetails }], read: hosts };
};

// The profile's editor reads the profile only once, so these two are made on the screens.

export const claimedShow: Subject<boolean> = { at: ['EditProfilePage'], read: not(hosts) };
export async function claimShow(page: Page) {
  await openRoute(page, 'VerifyPodcastPage', { podcastDetails });
  await shownButton(page, 'Claim podcast').click();
  await page.getByText('Podcast claimed!').waitFor();
}
const tipJars = fieldOf<{ service: string; url: string }[]>('people', dana, 'tipJars');
export const tipJar =
  (name: string): Reader<string> =>
  async (service) =>
    (await tipJars(service)).find((jar) => jar.service === name)?.url ?? '';
export async function linkTipJar(page: Page) {
  await openRoute(page, 'TipJarForm', { selectedService: 'Venmo' });
  await page.getByRole('textbox', { name: 'Paste your Venmo link' }).fill('pay.example/dana');
  await shownButton(page, 'Link Venmo').click();
  await shown(page, 'TipJarForm').waitFor({ state: 'hidden' });
  await openRoute(page, 'EditProfilePage');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
}

interface Friends {
  friend_objs: { user_id: number; username: string; is_already_invited: boolean }[];
}
export const friend: Made = async (service) => {
  const path = `v2/groups/friends-not-in-group?groupId=${groupID}`;
  const answer = (await service.control('act', { as: 'dana', path })) as Friends;
  const found = answer.friend_objs.find(({ is_already_invited }) => !is_already_invited);
  const invited = fieldOf<number[]>('groups', groupID, 'invitedIds');
  return {
    at: ['InviteFriendsPage'],
    read: async () => (await invited(service)).includes(found?.user_id ?? 0),
    name: found?.username,
  };
};

/** Chooses a picture as soon as the next file chooser opens. */
export const awaitChooser = async (page: Page) =>
  page.once('filechooser', (chooser) => chooser.setFiles('final-assets/images/app_icon.png'));
/** The folder of Dana's picture, which the image's address has too. */
export const pictureFolder: Reader<string> = async (service) => {
  const path = await fieldOf<string | null>('people', dana, 'picture')(service);
  return path?.split('/')[1] ?? 'default_profile';
};

let lastRated = 1600;
export const unratedEpisode: Made<string> = async () => {
  lastRated++;
  const posts = { authorId: dana, item: { kind: 'episode', id: lastRated } };
  return {
    at: ['EpisodeDetailsPage', { episodeID: lastRated }],
    read: async (service) => (await all('posts', 'stars', posts)(service)).join(),
  };
};

export async function openPlayer(page: Page) {
  await shownButton(page, /^(Play|Resume|Replay)/)
    .first()
    .click();
  await page.getByTestId('mini-player').filter({ visible: true }).click();
}
export const view = (name: string) => (page: Page) => page.getByRole('tab', { name }).click();
export const search = (text: string) => (page: Page) =>
  page
    .getByRole('searchbox', { name: /^Search/ })
    .filter({ visible: true })
    .fill(text);
