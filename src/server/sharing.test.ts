import '@/testing/phone';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import {
  shareAppLink,
  shareEpisode,
  shareFollowInvite,
  shareGroup,
  sharePlaylist,
  sharePodcast,
} from './sharing';

const link = 'https://link.example/1';

withSignedInUser();

test.each([
  [
    () => shareGroup(1, 'N'),
    1,
    'group',
    'Come find and share great podcasts in my Sonavera group N! ',
  ],
  [
    () => sharePodcast(2, 'T'),
    2,
    'podcast',
    "I think you'll like this podcast - T. You can listen to it on Sonavera! ",
  ],
  [
    () => sharePlaylist(3, 'T'),
    3,
    'playlist',
    "I think you'll like this playlist - T. You can listen to it on Sonavera! ",
  ],
  [
    () => shareEpisode(4, 'T'),
    4,
    'episode',
    "I think you'll like this podcast - T. You can listen to it on Sonavera! ",
  ],
  [
    () => shareFollowInvite(5),
    5,
    'profile',
    'Want to see what podcasts I like? Follow me on Sonavera! ',
  ],
  [
    shareAppLink,
    7,
    'profile',
    "Follow me on the Sonavera podcast app where you can listen to podcasts, follow friends to see what shows they're listening to, share episodes, join groups and lots more. ",
  ],
])('%s', async (share, share_item_id, share_type, text) => {
  const received = serve({ 'v2/share/generic': { body: { branch_url: link } } });
  await share();
  expect(received).toHaveLength(1);
  expect(JSON.parse(String(received[0]?.body))).toEqual({ share_item_id, share_type });
  expect(Object.keys(received[0]?.headers ?? {})).toEqual(['Content-Type', 'Accept']);
  expect(phone.shared).toEqual([text + link]);
});

test('without a link nothing is shared', async () => {
  for (const answer of [{ body: { detail: 'No' } }, { body: {} }, 'unreachable'] as const) {
    serve({ 'v2/share/generic': answer });
    await sharePodcast(2, 'T');
  }
  expect(phone.shared).toEqual([]);
  expect(phone.alerts).toEqual([]);
});
