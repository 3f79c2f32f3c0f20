import { AppState } from 'react-native';
import type { LinkReport } from './types';

/** Android's side: the URL of the last intent, until it is taken. */
let opened: string | null = null;
Object.assign(globalThis.expo.modules, {
  SonaveraOpenedLinks: {
    take: () => {
      const url = opened;
      opened = null;
      return url;
    },
  },
});

test('on Android each link is delivered once, whenever it opens the app', () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const { links } = require('.') as typeof import('.');
  const received: unknown[] = [];
  const open = (kind: string) => {
    opened = `sonavera://open?share_type=${kind}`;
  };

  open('launch');
  links.watch(({ params }: LinkReport) => received.push(params.share_type));
  const [, changeState = () => {}] = listen.mock.lastCall ?? [];
  changeState('active');
  changeState('background');
  open('later');
  changeState('active');
  changeState('background');
  changeState('active');
  open('later');
  changeState('active');
  expect(received).toEqual(['launch', 'later', 'later']);
});
