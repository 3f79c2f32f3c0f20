import { format } from 'node:util';
import { act, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { Dimensions } from 'react-native';
import { startDemoService } from '../e2e/demoService';
import { stopTimersAndSockets, traffic } from './native';
import { pageIDOf, type Stop, signedInStops, signedOutStops, stops } from './stops';
import {
  faultsOf,
  firstLinesOf,
  isCaughtError,
  type PageContent,
  sharedChromeIDs,
} from './verdict';

type View = ReturnType<typeof screen.getByTestId>;

const patience = {
  timeout: 15_000,
  interval: 20,
  // Replaces the default message, which prints thousands of lines of views.
  onTimeout: ({ message }: Error) =>
    new Error(
      [message.split('\n')[0], contentOf(screen.container).texts.join(' | '), ...complaints].join(
        '\n',
      ),
    ),
};

/** Required lazily: the app's modules read the service's URL when they are first evaluated. */
const app = {
  root: (): typeof import('@/app/AppRoot') => require('@/app/AppRoot'),
  routes: (): typeof import('@/app/navigator/openRoute') => require('@/app/navigator/openRoute'),
  navigation: (): typeof import('@/core/navigation') => require('@/core/navigation'),
};

const harmless = [
  // One of the app's timers may fire just as an `act` of the test ends.
  'not wrapped in act',
  // Some routes take functions, and the navigator's state is never saved.
  'Non-serializable values were found in the navigation state',
];

const complaints: string[] = [];
let stopService = () => {};

beforeAll(async () => {
  // The app runs on real timers and connections, as on a phone, so its updates are outside `act`.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  for (const level of ['log', 'warn', 'error'] as const) {
    jest.spyOn(console, level).mockImplementation((...parts) => {
      const line = format(...parts);
      if (harmless.some((words) => line.includes(words))) return;
      if (level !== 'log' || isCaughtError(line)) complaints.push(firstLinesOf(line));
    });
  }

  const { address, stop } = await startDemoService();
  stopService = stop;
  process.env.EXPO_PUBLIC_API_LINK = `${address}/`;
  process.env.EXPO_PUBLIC_PICTURE_STORAGE = `${address}/`;
  process.env.EXPO_PUBLIC_DIRECTORY_LINK = `${address}/directory/`;

  const { AppRoot } = app.root();
  await render(<AppRoot />);
  await screen.findByTestId(pageIDOf('IntroductionPage'), {}, { ...patience, timeout: 400_000 });
});

afterAll(async () => {
  await screen.unmount();
  stopTimersAndSockets();
  stopService();
});

describe('signed out', () => {
  afterEach(() =>
    act(() => app.navigation().navigateToRootPage('Onboarding', 'IntroductionPage', {}, true)),
  );
  test.each(signedOutStops)('%s', visit);
});

describe('signed in', () => {
  beforeAll(async () => {
    await open('SignIn');
    await fireEvent(screen.getByLabelText('Password'), 'change', {
      nativeEvent: { text: 'sonavera-demo' },
    });
    await press('Log In');
    await press('Skip for now');
    await screen.findByTestId('home-tabs', {}, patience);

    await open('PodcastDetailsPage');
    await press('Play A slow train towards the sea');
    await screen.findAllByRole('button', { name: /^Pause/ }, patience);
    await open('Search');
    // The pages that the Search tab's cards open show data that its modes load.
    for (const name of ['People', 'Groups', 'Podcasts']) {
      await fireEvent.press(screen.getByRole('tab', { name }));
      await traffic.untilIdle();
    }
  });
  afterEach(() => open('Search'));
  test.each(signedInStops)('%s', visit);
});

const open = (stop: Stop) => act(() => app.routes().openRoute(stop, stops[stop]));

const press = async (name: string) =>
  fireEvent.press(await screen.findByRole('button', { name, disabled: false }, patience));

async function visit(stop: Stop): Promise<void> {
  await open(stop);
  const faults = () => {
    const page = screen.queryAllByTestId(pageIDOf(stop)).at(-1);
    return page ? faultsOf(contentOf(page)) : ['The page is not in front.'];
  };
  const deadline = Date.now() + patience.timeout;
  let hasChanged = true;
  while (hasChanged && complaints.length === 0 && Date.now() < deadline) {
    await traffic.untilIdle();
    hasChanged = (await layOut()) || faults().length > 0;
  }
  expect([...complaints.splice(0), ...faults()]).toEqual([]);
}

const viewsIn = (view: View): View[] => [
  view,
  ...view.children.flatMap((child) => (typeof child === 'string' ? [] : viewsIn(child))),
];

const laidOut = new WeakSet<View>();

/** Fires `onLayout` on new views, as a phone would. Returns whether there were any. */
async function layOut(): Promise<boolean> {
  const layout = { x: 0, y: 0, width: Dimensions.get('window').width, height: 400 };
  const waiting = viewsIn(screen.container).filter(
    (view) => view.props.onLayout && !laidOut.has(view),
  );
  await act(() => {
    for (const view of waiting) {
      laidOut.add(view);
      view.props.onLayout({ nativeEvent: { layout }, persist: () => {} });
    }
  });
  return waiting.length > 0;
}

function contentOf(view: View, sight: PageContent = { texts: [], placeholders: [] }): PageContent {
  const { testID, role, 'aria-label': label, accessibilityLabel, ...props } = view.props;
  if (sharedChromeIDs.includes(testID)) return sight;
  const isSpinner = view.type === 'ActivityIndicator' && props.animating !== false;
  const isWaiting =
    testID === 'placeholder' || (role === 'progressbar' && props['aria-valuenow'] === undefined);
  if (isSpinner || isWaiting || props['aria-busy'] || props.accessibilityState?.busy) {
    sight.placeholders.push(label ?? accessibilityLabel ?? testID ?? view.type);
  }
  for (const child of view.children) {
    if (typeof child !== 'string') contentOf(child, sight);
    else if (child.trim()) sight.texts.push(child);
  }
  return sight;
}
