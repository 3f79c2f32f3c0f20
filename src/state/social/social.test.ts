import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import * as social from './SocialActionCreators';

const slice = () => getState().social;
const link = { branch_url: 'https://sonavera.example/x' };

withSignedInUser();

test('a share link is requested without a token', async () => {
  const received = serve({ 'v2/share/generic': { body: link } });
  const onLink = jest.fn(() => expect(slice().loading).toBe(false));
  const request = dispatch(social.getSocialShareImage('generic', 5, 'group', onLink));
  expect(slice().loading).toBe(true);
  expect(await request).toEqual(link);
  expect(onLink).toHaveBeenCalledWith(link);
  expect(received[0]).toMatchObject({ body: '{"share_item_id":5,"share_type":"group"}' });
  expect(received[0]?.headers).not.toHaveProperty('DjangoAuth');
  expect(slice().socialShareImage).toEqual(link);

  dispatch(social.socialShareComplete());
  expect(slice()).toMatchObject({ socialShareImage: null, errorMessage: null });
});

test.each([
  ['refused', { body: { detail: { user_msg: 'No.' } } }, 'No.'],
  ['not JSON', { text: '<html>' }, undefined],
  ['offline', 'offline', undefined],
] as const)('without a link the share goes on: %s', async (_, answer, errorMessage) => {
  phone.isOnline = answer !== 'offline';
  serve(answer === 'offline' ? {} : { 'v2/share/instagram': answer });
  await dispatch(social.getSocialShareImage('instagram', 5, 'episode'));
  expect(slice()).toMatchObject({ loading: false, socialShareImage: undefined, errorMessage });
});

test('a link for something else, or for a share that was given up, is dropped', async () => {
  serve({ 'v2/share/generic': { body: link }, 'v2/share/instagram': 'unreachable' });
  const onLink = jest.fn();
  await Promise.all([
    dispatch(social.getSocialShareImage('generic', 5, 'group', onLink)),
    dispatch(social.getSocialShareImage('instagram', 6, 'group')),
  ]);
  const givenUp = dispatch(social.getSocialShareImage('generic', 5, 'group', onLink));
  dispatch(social.setSocialLoading(false));
  await givenUp;
  expect(onLink).not.toHaveBeenCalled();
  expect(slice().socialShareImage).toBeUndefined();
});

test('related people are loaded by name, the whole list each time', async () => {
  const received = serve({ 'v2/user/my-related-users': { body: [{ user_id: 8 }] } });
  await dispatch(social.getPeopleIFollow(20));
  await dispatch(social.getPeopleIFollow(40));
  await dispatch(social.getMyFollowers(20));
  expect(received.map(({ body }) => body)).toEqual([
    '{"relation":"following","sort_alpha_name":true,"limit":20,"offset":0}',
    '{"relation":"following","sort_alpha_name":true,"limit":40,"offset":0}',
    '{"relation":"follower","sort_alpha_name":true,"limit":20,"offset":0}',
  ]);
  expect(slice()).toMatchObject({
    peopleIFollowArray: [{ user_id: 8 }],
    myFollowersDetailsArray: [{ user_id: 8 }],
  });
});
