// A finger for tests. `fireEvent` calls a handler directly; these helpers go through React Native's
// real responder system, `Modal` and `ScrollView`, so a view gets a touch only if it would on a
// phone. Import this file before the components under test.
// biome-ignore-all lint/suspicious/noReactNativeDeepImports: the responder system has no public entry
import { act, type screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet } from 'react-native';
import { advanceTime } from './time';

type Element = ReturnType<typeof screen.getByText>;

/** A rendered element as the host node that the responder system expects. */
interface HostNode {
  element: Element;
}

jest.mock('react-native/Libraries/Modal/Modal', () =>
  jest.requireActual('react-native/Libraries/Modal/Modal'),
);
jest.mock('react-native/Libraries/Components/ScrollView/ScrollView', () =>
  jest.requireActual('react-native/Libraries/Components/ScrollView/ScrollView'),
);
// On Android, RefreshControl wraps the scroll view, and its default mock renders no children.
jest.mock('react-native/Libraries/Components/RefreshControl/RefreshControl', () =>
  jest.requireActual('react-native/Libraries/Components/RefreshControl/RefreshControl'),
);

const ReadOnlyElement =
  require('react-native/src/private/webapis/dom/nodes/ReadOnlyElement').default;
const nodes = new WeakMap<Element, HostNode>();

function mockNodeOf(element: Element): HostNode {
  const node: HostNode =
    nodes.get(element) ??
    Object.assign(Object.create(ReadOnlyElement.prototype), {
      element,
      contains: (other: HostNode) => pathTo(other.element).includes(element),
      measure: () => {},
    });
  nodes.set(element, node);
  return node;
}

/** The element and its ancestors, innermost first. */
const pathTo = (element: Element | null): Element[] =>
  element ? [element, ...pathTo(element.parent)] : [];

let mockResponder: Element | undefined;

jest.mock('react-native/src/private/webapis/dom/nodes/internals/NodeInternals', () => ({
  getCurrentProps: ({ element }: HostNode) => element.props,
  // Called for each new responder, in order to tell the native side.
  getNativeElementReference: ({ element }: HostNode) => {
    mockResponder = element;
  },
}));
jest.mock('react-native/src/private/webapis/dom/events/internals/EventTargetInternals', () => ({
  ...jest.requireActual(
    'react-native/src/private/webapis/dom/events/internals/EventTargetInternals',
  ),
  getEventTargetParent: ({ element }: HostNode) => element.parent && mockNodeOf(element.parent),
}));

const responderSystem: {
  processResponderEvent(type: string, target: HostNode, nativeEvent: object): void;
  rethrowCaughtError(): void;
} = require('react-native/src/private/renderer/events/ReactNativeResponder');

const textInputs: Record<
  'registerInput' | 'focusInput' | 'blurInput' | 'blurTextInput',
  (field: object) => void
> = require('react-native/Libraries/Components/TextInput/TextInputState').default;

/**
 * Dispatches a native event to the responder system, then to the listeners' props, as a phone does.
 */
const send = (type: string, target: Element, listeners: Element[], nativeEvent: object) =>
  act(async () => {
    responderSystem.processResponderEvent(`top${type}`, mockNodeOf(target), nativeEvent);
    responderSystem.rethrowCaughtError();
    for (const { props } of listeners) props[`on${type}`]?.({ nativeEvent });
  });

/** Milliseconds between two touch events. */
const frame = 16;
let timestamp = 0;

/** Every touch starts at the top left corner of its element; `x` and `y` count from there. */
function touch(phase: 'Start' | 'Move' | 'End', element: Element, x: number, y: number) {
  timestamp += frame;
  const finger = { identifier: 0, locationX: x, locationY: y, pageX: x, pageY: y, timestamp };
  const touches = phase === 'End' ? [] : [finger];
  return send(`Touch${phase}`, element, pathTo(element), {
    ...finger,
    changedTouches: [finger],
    touches,
  });
}

const steps = 25;

/** Puts a finger on the element, moves it by so many points and lifts it. */
export async function drag(
  element: Element,
  { right = 0, down = 0 },
  afterMove?: (down: number) => Promise<void>,
) {
  // In a fake clock's first frame, a ScrollView thinks it is still gliding and captures the touch.
  if ('clock' in setTimeout) await advanceTime(frame);
  await touch('Start', element, 0, 0);
  for (let step = 1; step <= steps; step++) {
    await touch('Move', element, (right * step) / steps, (down * step) / steps);
    await afterMove?.((down * step) / steps);
  }
  await touch('End', element, right, down);
}

/** Taps with a slight movement, as a real finger does. */
export const tap = (element: Element) => drag(element, { down: 2 });

/** Points that a finger moves before a native scroll view starts to scroll. */
const scrollSlop = 10;

/**
 * Drags the element's scroll view from one offset to another. As on both phones, the scroll view
 * stays still if a native view around it has become the responder by then. The touch goes on
 * while it scrolls, as on iOS; Android would cancel it.
 */
export async function scroll(element: Element, from: number, to: number) {
  const [list, ...around] = pathTo(pathTo(element).find(isScrollView) ?? null);
  if (!list) throw new Error('The element is in no scroll view');
  let isBlocked: boolean | undefined;
  mockResponder = undefined;
  await drag(element, { down: from - to }, async (down) => {
    if (Math.abs(down) < scrollSlop) return;
    if (isBlocked === undefined) {
      isBlocked = around.some((view) => view === mockResponder && isNativeView(view));
      if (!isBlocked) await send('ScrollBeginDrag', list, [list], {});
    }
    if (!isBlocked) await send('Scroll', list, [list], { contentOffset: { x: 0, y: from - down } });
  });
}

const isScrollView = ({ type }: Element) => type === 'RCTScrollView';

/** A modal's content is in another window, so the modal doesn't count as a native ancestor. */
const isNativeView = ({ type, props }: Element) =>
  type !== 'ModalHostView' && StyleSheet.flatten(props.style)?.display !== 'contents';

/** Records `scrollTo` of every scroll view: the native view, x, y and whether it is animated. */
export const spyOnScrollTo = () =>
  jest
    .spyOn(
      require('react-native/Libraries/Components/ScrollView/ScrollViewCommands').default,
      'scrollTo',
    )
    .mockImplementation(() => {});

const field = {};

/**
 * Focuses a field and shows the keyboard. The result's `isUp` turns false when a touch dismisses
 * it.
 */
export async function showKeyboard(): Promise<{ isUp: boolean }> {
  const keyboard = { isUp: true };
  textInputs.registerInput(field);
  textInputs.focusInput(field);
  jest.spyOn(textInputs, 'blurTextInput').mockImplementation(() => {
    keyboard.isUp = false;
  });
  await act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 300 } }));
  return keyboard;
}

afterEach(async () => {
  textInputs.blurInput(field);
  await act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
});
