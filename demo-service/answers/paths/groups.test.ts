import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Fields } from '../../testing.ts';
import { type Client, dana, omar, service } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

const [nightListeners, bookRoom, slowRadio] = [301, 302, 303];

type Group = Fields & { group_id: number; member_count: number; group_photo: string };
type Member = Fields & { user_id: number; is_admin: boolean };
type Members = { pending_members: Member[]; group_members: Member[] };

const details = (client: Client, id: number) =>
  client.request<Group>(`groups/details?groupId=${id}`);
const members = (client: Client, id: number) =>
  client.request<Members>(`groups/get-group-members?groupId=${id}`);
const change = (client: Client, path: string, fields: Fields) => client.request(path, fields);
const idsOf = (people: Member[]) => people.map(({ user_id }) => user_id);
const groupFeed = (client: Client, id: number) =>
  client.request<Fields[]>(
    `feed/get-feed-items?feedLocation=particular_group&groupId=${id}&limit=10&offset=0`,
  );
const isRefused = (answer: object) => 'detail' in answer;

test('a group from its start to its end', async () => {
  const created = { name: 'Rain Sounds', description: 'Listening to rain' };
  const { group_id } = await dana.request<Group>('groups/create-new-group', created);
  const withOmar = { group_id, user_id: known.omar };
  assert.partialDeepStrictEqual(await details(dana, group_id), {
    ...created,
    long_description: null,
    is_group_private: false,
    is_user_admin: true,
    is_user_member: true,
    member_count: 1,
  });
  const [newest] = await omar.request<Group[]>('groups/newly-created-groups?limit=1');
  assert.equal(newest?.group_id, group_id);

  await change(dana, 'notifications/invite-to-join', withOmar);
  assert.partialDeepStrictEqual(await omar.heard(), [{ notification_type: 'group_invitation' }]);
  await change(omar, 'groups/join-a-group', { group_id });
  assert.deepEqual(idsOf((await members(dana, group_id)).group_members), [known.omar]);

  assert.ok(isRefused(await change(dana, 'groups/leave-group', { group_id })));
  await change(dana, 'groups/add-group-admin', withOmar);
  assert.ok(!isRefused(await change(dana, 'groups/leave-group', { group_id })));
  assert.ok(isRefused(await change(omar, 'groups/demote-user', withOmar)));
  const [ofOmar] = await dana.request<Group[]>(
    `groups/get-user-group-membership?user_id=${known.omar}`,
  );
  assert.partialDeepStrictEqual(ofOmar, { group_id, is_user_member: false, member_count: 1 });

  const post = { group_id, linked_entity_type: 'None', review_text: 'Drip' };
  const { feed_item_id } = await omar.request('groups/post-to-a-group', post);
  await change(omar, 'groups/delete-group', { group_id });
  assert.ok(isRefused(await details(omar, group_id)));
  assert.ok(isRefused(await omar.request(`feed/get-single-post?feed_id=${feed_item_id}`)));
});

test('a private group opens to those whom its admins let in', async () => {
  const group_id = slowRadio;
  const look = () => Promise.all([groupFeed(omar, group_id), members(omar, group_id)]);
  assert.ok((await look()).every(isRefused));
  await change(omar, 'groups/join-a-group', { group_id });
  assert.partialDeepStrictEqual(await details(omar, group_id), {
    is_user_pending: true,
    is_user_member: false,
  });
  assert.ok((await look()).every(isRefused));
  assert.ok(idsOf((await members(dana, group_id)).pending_members).includes(known.omar));

  const answer = { group_id, user_id: known.omar, accept_request: true };
  await change(dana, 'groups/accept-or-reject-join-request', answer);
  assert.ok((await groupFeed(omar, group_id)).length > 0);
  assert.deepEqual((await members(omar, group_id)).pending_members, []);

  await change(omar, 'groups/leave-group', { group_id });
  await change(omar, 'groups/join-a-group', { group_id });
  await change(dana, 'groups/change-group-visibility', { group_id, is_private: false });
  assert.partialDeepStrictEqual(await details(omar, group_id), {
    is_group_private: false,
    is_user_pending: false,
    is_user_member: true,
  });
});

test('only admins change a group, its members and others’ posts', async () => {
  const group_id = nightListeners;
  await change(omar, 'groups/join-a-group', { group_id });
  const { group_members } = await members(omar, group_id);
  const member = group_members.find(({ is_admin }) => !is_admin)?.user_id ?? 0;
  const posts = await groupFeed(omar, group_id);
  const post_id = posts.find((post) => !post.is_pinned_feed_item)?.feed_item_id;
  const texts = {
    updated_group_name: 'Owls',
    updated_group_description: 'Awake',
    updated_long_description: 'Whisper.',
  };
  const changes: [path: string, fields: Fields][] = [
    ['update-group-details', texts],
    ['add-group-admin', { user_id: member }],
    ['demote-user', { user_id: member }],
    ['kick-user', { user_id: member }],
    ['pin-unpin-post', { post_id, pin_status: true }],
    ['delete-post', { post_id }],
    ['change-group-visibility', { is_private: true }],
    ['delete-group', {}],
  ];
  const before = [await details(omar, group_id), await groupFeed(omar, group_id)];
  for (const [path, fields] of changes) {
    assert.ok(isRefused(await change(omar, `groups/${path}`, { group_id, ...fields })), path);
  }
  assert.deepEqual([await details(omar, group_id), await groupFeed(omar, group_id)], before);

  const seen = async () => ({
    ...(await details(omar, group_id)),
    members: (await members(omar, group_id)).group_members,
    posts: await groupFeed(omar, group_id),
  });
  for (const [path, fields] of changes) {
    const earlier = await seen();
    await change(dana, `groups/${path}`, { group_id, ...fields });
    assert.notDeepEqual(await seen(), earlier, path);
    if (path === 'pin-unpin-post') {
      const pinned = (await groupFeed(omar, group_id)).filter((post) => post.is_pinned_feed_item);
      assert.ok(pinned.some((post) => post.feed_item_id === post_id));
    }
  }
});

test('an admin gives the group a new picture', async () => {
  const upload = async (username: string) => {
    const form = new FormData();
    const bytes = new Uint8Array([1, 2, 3]);
    form.append('imageFile', new File([bytes], 'groupImage', { type: 'image/png' }));
    const response = await fetch(
      `${service.address}/v2/groups/upload-group-photo?groupId=${nightListeners}`,
      {
        method: 'POST',
        headers: { DjangoAuth: `Bearer ${await service.signIn(username)}` },
        body: form,
      },
    );
    return response.ok;
  };
  assert.equal(await upload('omar'), false);
  assert.equal(await upload('dana'), true);
  const { group_photo } = await details(omar, nightListeners);
  const served = await (await fetch(group_photo)).bytes();
  assert.deepEqual([...served], [1, 2, 3]);
});

test('groups are found, and listed by what the lists are about', async () => {
  const list = (path: string) => dana.request<Group[]>(`groups/${path}?limit=100`);
  const counts = (await list('get-groups-with-most-members')).map((group) => group.member_count);
  assert.deepEqual(
    counts,
    counts.toSorted((a, b) => b - a),
  );
  const others = await list('discover-these-groups');
  assert.ok(others.length > 0 && others.every(({ is_user_member }) => !is_user_member));
  const found = await dana.request<Group[]>('groups/search-for-groups', { search_term: 'book r' });
  assert.deepEqual(
    found.map(({ group_id }) => group_id),
    [bookRoom],
  );
  const { friend_objs } = await dana.request<{ friend_objs: Member[] }>(
    `groups/friends-not-in-group?groupId=${bookRoom}`,
  );
  const [friend] = friend_objs;
  const invitation = { group_id: bookRoom, user_id: friend?.user_id };
  await change(dana, 'notifications/invite-to-join', invitation);
  const after = await dana.request<{ friend_objs: Member[] }>(
    `groups/friends-not-in-group?groupId=${bookRoom}`,
  );
  assert.deepEqual(after.friend_objs[0], { ...friend, is_already_invited: true });
});
