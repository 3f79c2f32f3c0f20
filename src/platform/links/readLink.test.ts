import { readLink } from './readLink';

test.each([
  [
    'sonavera://open?share_type=group&share_item_id=42',
    { share_type: 'group', custom_object: { share_type: 'group', share_item_id: 42 } },
  ],
  [
    'https://sonavera.example/share?share_type=playlist&share_item_id=a%26b&link_type=x#top',
    {
      share_type: 'playlist',
      link_type: 'x',
      custom_object: { share_type: 'playlist', share_item_id: 'a&b' },
    },
  ],
  ['sonavera://open?share_type=peoplesearch', { share_type: 'peoplesearch' }],
  ['https://sonavera.example/?~feature=invite_friends', { '~feature': 'invite_friends' }],
  ['fb1234567:', { '+non_branch_link': 'fb1234567:' }],
  [
    'sonavera://import_url_https://podcasts.example/show?i=7&share_type=podcast',
    {
      '+non_branch_link':
        'sonavera://import_url_https://podcasts.example/show?i=7&share_type=podcast',
    },
  ],
  ['http://localhost:8080/', null],
  ['fb1234567://authorize/#access_token=secret&state=1', null],
])('%s', (address, params) => {
  expect(readLink(address)).toEqual(params);
});
