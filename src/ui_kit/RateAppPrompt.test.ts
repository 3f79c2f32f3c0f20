import '@/testing/phone';
import { getState } from '@/core/store';
import { alerts } from '@/platform/alerts';
import { storeReview } from '@/platform/storeReview';
import { supportChat } from '@/platform/supportChat';
import { phone } from '@/testing/phone';
import { pathsOf, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { RateAppPrompt } from './RateAppPrompt';

const cameBack = (ratingsSessionCount: number, doNotAskForRating = false) =>
  putSlices({ app: { ...getState().app, ratingsSessionCount, doNotAskForRating } });

const show = jest.spyOn(alerts, 'show');
const press = (text: string) =>
  show.mock.lastCall?.[0].buttons.find((button) => button.text === text)?.onPress?.();

withSignedInUser();
beforeEach(() => {
  phone.answersAlerts = false;
});

test.each([
  ['ios', 'App Store'],
  ['android', 'Play Store'],
] as const)('on %s it asks for a rating on the %s, after 100 returns, once', (system, store) => {
  phone.system = system;
  cameBack(99);
  RateAppPrompt();
  cameBack(100, true);
  RateAppPrompt();
  expect(phone.alerts).toEqual([]);

  cameBack(100);
  RateAppPrompt();
  RateAppPrompt();
  press('Not yet');
  expect(phone.alerts).toEqual([`It would mean a lot to us if you would rate us on the ${store}.`]);
});

test('each answer but "Not yet" ends the asking', async () => {
  const received = serve({});
  const rate = jest.spyOn(storeReview, 'ask').mockRejectedValue(new Error('no store'));
  const write = jest.spyOn(supportChat, 'open').mockResolvedValue();
  const answer = async (text: string) => {
    cameBack(100);
    RateAppPrompt();
    press(text);
    await new Promise(setImmediate);
    const { doNotAskForRating, ratingsSessionCount } = getState().app;
    return [doNotAskForRating, ratingsSessionCount];
  };

  expect(await answer('Not yet')).toEqual([false, 0]);
  expect(received).toEqual([]);
  expect(await answer('Rate Sonavera')).toEqual([true, 100]);
  expect(await answer('Send us feedback')).toEqual([true, 100]);
  expect([rate, write].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect(pathsOf(received)).toEqual(Array(2).fill('v2/user/toggle-has-rated'));
});
