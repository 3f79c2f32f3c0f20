import * as shape from '../records/shapes';
import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { installClock, suspend } from '@/testing/nativeAudio/clock';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { resetStore } from '@/testing/store';
import { type Action, dispatch, getState, store } from '../store';
import { searchRaceCondition, sendAPIRequest } from './sendAPIRequest';
import { sendServerRequestUtility } from './sendServerRequestUtility';

const types = { requestType: 'ASKED', successType: 'ANSWERED', failureType: 'FAILED' };
const toast = jest.spyOn(Toast, 'show');

/** The actions that the request under test has dispatched. */
let actions: Action[];

withSignedInUser();
beforeEach(() => {
  toast.mockReset();
  actions = [];
  const reduce = jest.fn((state = getState(), action: Action) => {
    if (Object.values(types).includes(action.type)) actions.push(action);
    return state;
  });
  store.replaceReducer(reduce);
});

test('reports a request and its answer', async () => {
  const received = serve({ 'v2/user/has-rated': { body: { has_rated: true } } });
  const onSuccess = jest.fn(() => expect(actions).toHaveLength(1));
  await dispatch(
    sendServerRequestUtility({
      path: 'user/has-rated',
      method: 'GET',
      body: { a: 1 },
      onSuccess,
      ...types,
    }),
  );
  expect(actions).toEqual([
    { type: 'ASKED', payload: { a: 1 } },
    { type: 'ANSWERED', payload: { has_rated: true } },
  ]);
  expect(onSuccess).toHaveBeenCalledWith({ has_rated: true });
  expect(received).toEqual([
    {
      path: 'v2/user/has-rated',
      method: 'GET',
      headers: {
        'Content-Type': 'application/json',
        Accept: 'application/json',
        DjangoAuth: 'Bearer her-token',
      },
      body: undefined,
    },
  ]);
});

const ids = shape.list(shape.number);
const refusal = { detail: { user_msg: 'Not today.' } };

test.each([
  ['refused', { body: refusal }, 'Not today.'],
  ['refused with a status', { status: 400, body: refusal }, 'Not today.'],
  ['refused in other words', { body: { detail: 'Who are you?' } }, 'Who are you?'],
  ['refused without a word', { body: { detail: {} } }, ''],
  ['an error page', { status: 502, text: '<html>' }, undefined],
  ['answered with an error status', { status: 500, body: {} }, undefined],
  ['answered with nothing but an error status', { status: 500, text: '' }, undefined],
  ['no answer', 'unreachable', undefined],
  ['offline', 'offline', undefined],
] as const)('a request that is %s fails once', async (_, answer, message) => {
  phone.isOnline = answer !== 'offline';
  serve({ 'v2/user/edit': answer === 'offline' ? {} : answer });
  const onSuccess = jest.fn();
  const onFailure = jest.fn(() => expect(actions).toHaveLength(2));
  await dispatch(sendServerRequestUtility({ path: 'user/edit', onSuccess, onFailure, ...types }));
  expect(actions).toEqual([{ type: 'ASKED' }, { type: 'FAILED', payload: message }]);
  expect(onSuccess).not.toHaveBeenCalled();
  expect(onFailure).toHaveBeenCalledTimes(1);
  expect(toast.mock.calls.map(([shown]) => [shown.type, shown.text1, shown.text2])).toEqual(
    message === undefined ? [] : [['error', 'An error has occurred.', message]],
  );
});

const show = shape.record({ id: shape.number }, { title: shape.text });

test.each<[string, shape.Shape<unknown> | undefined, string, unknown]>([
  ['nothing', undefined, 'null', null],
  ['nothing', undefined, '', null],
  ['a list', ids, 'null', []],
  ['a list', ids, '', []],
  ['a list', ids, '[1, null, "2"]', [1, 2]],
  ['a list', ids, '{}', undefined],
  ['any fields', shape.partial({ id: shape.number }), 'null', {}],
  ['a record', show, '{"id": 1, "title": null}', { id: 1 }],
  ['a record', show, 'null', undefined],
  ['a record', show, '', undefined],
  ['a record', show, '{}', undefined],
  ['a record', show, '"ok"', undefined],
])(
  'a caller that expects %s (%#) gets the valid data, or a failure',
  async (_, answer, text, body) => {
    serve({ 'v2/a': { text } });
    const reply = await (answer ? sendAPIRequest('a', { answer }) : sendAPIRequest('a'));
    expect(reply).toEqual(body === undefined ? { ok: false, status: 200 } : { ok: true, body });
  },
);

test('an answer counts even if its caller fails', async () => {
  serve({ 'v2/user/edit': {} });
  const onSuccess = () => {
    throw new Error('a slip');
  };
  await dispatch(sendServerRequestUtility({ path: 'user/edit', onSuccess, ...types }));
  expect(actions.map(({ type }) => type)).toEqual(['ASKED', 'ANSWERED']);
});

test.each([false, true])(
  'a server that never answers has failed after a minute, also if Android pauses timers: %s',
  async (isPaused) => {
    jest.useFakeTimers();
    installClock();
    suspend(isPaused ? 'timers' : 'nothing');
    serve({ 'v2/user/edit': 'silent' });
    const reply = sendAPIRequest('user/edit');
    await jest.advanceTimersByTimeAsync(60_000);
    if (isPaused) dispatch({ type: 'POSITION_OF_THE_PLAYING_EPISODE' });
    expect(await reply).toEqual({ ok: false });
    jest.useRealTimers();
  },
);

test('a response for a user who has signed out is dropped', async () => {
  serve({
    'v2/user/profile': () => {
      resetStore();
      return { body: { user_id: 7 } };
    },
  });
  const onSuccess = jest.fn();
  await dispatch(sendServerRequestUtility({ path: 'user/profile', onSuccess, ...types }));
  expect(onSuccess).not.toHaveBeenCalled();
});

test('shows the offline alert once each time the device goes offline', async () => {
  resetStore();
  serve({});
  phone.isOnline = false;
  await sendAPIRequest('a');
  await sendAPIRequest('b');
  expect(phone.alerts).toEqual([expect.stringContaining("It looks like you're offline")]);

  phone.isOnline = true;
  await sendAPIRequest('c');
  phone.isOnline = false;
  await sendAPIRequest('d');
  expect(phone.alerts).toHaveLength(2);
});

test('each act that fails offline gets one message: the first the alert, the next a toast', async () => {
  resetStore();
  serve({});
  phone.isOnline = false;
  const act = () => dispatch(sendServerRequestUtility({ path: 'user/edit', toast: 'all' }));
  await act();
  expect([phone.alerts.length, toast.mock.calls.length]).toEqual([1, 0]);
  await act();
  expect([phone.alerts.length, toast.mock.calls.length]).toEqual([1, 1]);
});

test('two rejections that arrive together are both shown', async () => {
  serve({ 'v2/a': { body: refusal }, 'v2/b': { body: { detail: 'Nor this.' } } });
  await Promise.all(['a', 'b'].map((path) => dispatch(sendServerRequestUtility({ path }))));
  expect(toast.mock.calls.map(([shown]) => shown.text2)).toEqual(['Not today.', 'Nor this.']);
});

test.each([
  ['JSON', { a: 1 }, { 'Content-Type': 'application/json' }, '{"a":1}'],
  ['a form', new FormData(), {}, {}],
])('sends %s', async (_, body, headers, sent) => {
  const received = serve({ 'v2/groups/edit': {} });
  await sendAPIRequest('groups/edit', { body, withAuth: false });
  expect(received[0]).toMatchObject({ method: 'POST', body: sent });
  expect(received[0]?.headers).toEqual({ Accept: 'application/json', ...headers });
});

test('a search gives its reply, or nothing', async () => {
  serve({
    'v2/search/people': { body: [1] },
    'v2/search/groups': 'unreachable',
    'v2/search/episodes': { body: refusal },
    'v2/search/shows': { status: 500, body: {} },
  });
  expect(await searchRaceCondition('v2/search/people?term=a', ids)).toEqual([1]);
  expect(await searchRaceCondition('v2/search/groups?term=a', ids)).toBeUndefined();
  expect(await searchRaceCondition('v2/search/episodes?term=a', ids)).toBeUndefined();
  expect(await searchRaceCondition('v2/search/shows?term=a', ids)).toBeUndefined();
});
