import '@/testing/phone';
import '@/testing/touches';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { cogModalTypes, ModalHost, showModal } from '@/core/dialogs/ModalHost';
import { Text } from '@/core/text/Text';
import { showToast, Toasts } from '@/core/toast';
import { drag, scroll, showKeyboard, tap } from '@/testing/touches';
import { PressArea } from '../buttons/PressArea';
import { useSending } from '../buttons/useSending';
import { BottomSheet } from './BottomSheet';
import { PortalHost } from './Portal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const draw = (isOpen: boolean, close: () => void) => (
  <BottomSheet onClose={close} visible={isOpen}>
    <Text>Sleep well</Text>
  </BottomSheet>
);

function sheetWindow() {
  const [modal] = screen.container.queryAll(({ type }) => type === 'ModalHostView');
  if (!modal) throw new Error('No sheet is open');
  return modal;
}
const pressBack = () => fireEvent(sheetWindow(), 'requestClose');

test('a sheet asks to be closed, stays until it is, and is gone once it has slid out', async () => {
  const close = jest.fn();
  await render(draw(false, close));
  expect(screen.queryByText('Sleep well')).toBeNull();

  await screen.rerender(draw(true, close));
  await tap(screen.getByTestId('beside-sheet'));
  await pressBack();
  expect(close).toHaveBeenCalledTimes(2);
  expect(screen.getByText('Sleep well')).toBeTruthy();

  await screen.rerender(draw(false, close));
  expect(screen.getByText('Sleep well')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.queryByText('Sleep well')).toBeNull();
});

interface Sending {
  request: () => Promise<{ ok: true }>;
  onSent: () => void;
}
function CreateButton({ request, onSent }: Sending) {
  const { send } = useSending();
  return <PressArea onPress={() => send(request, { onSent })} />;
}

test('once a sheet is closing, a response leads nowhere, and a new press is taken', async () => {
  const responses: (() => void)[] = [];
  const request = () =>
    new Promise<{ ok: true }>((respond) => responses.push(() => respond({ ok: true })));
  const onSent = jest.fn();
  const sheet = (isOpen: boolean) => (
    <BottomSheet onClose={() => {}} visible={isOpen}>
      <CreateButton onSent={onSent} request={request} />
    </BottomSheet>
  );
  const press = () => fireEvent.press(screen.getByRole('button'));

  await render(sheet(true));
  await press();
  await screen.rerender(sheet(false));
  await act(async () => responses[0]?.());
  expect(onSent).not.toHaveBeenCalled();

  await screen.rerender(sheet(true));
  await press();
  await act(async () => responses[1]?.());
  expect(onSent).toHaveBeenCalledTimes(1);
});

const inApp = (isOpen: boolean, close: () => void) => (
  <>
    <ModalHost>{draw(isOpen, close)}</ModalHost>
    <Toasts />
  </>
);

const offerMenu = () =>
  act(async () => {
    showModal(cogModalTypes.cogMenu, { menu: [{ text: 'Snap a Photo' }] });
    await jest.advanceTimersByTimeAsync(1);
  });

test('a menu over a sheet has the back key before the sheet', async () => {
  const close = jest.fn();
  await render(inApp(true, close));
  await offerMenu();
  expect(within(sheetWindow()).getByText('Snap a Photo')).toBeTruthy();

  await pressBack();
  expect(screen.queryByText('Snap a Photo')).toBeNull();
  expect(close).not.toHaveBeenCalled();
  await pressBack();
  expect(close).toHaveBeenCalledTimes(1);
});

test('a dialog and a toast outlast the sheet that they lay over', async () => {
  await render(inApp(false, () => {}));
  await screen.rerender(inApp(true, () => {}));
  await offerMenu();
  await act(() => showToast('error', 'Not saved'));
  expect(within(sheetWindow()).getByText('Not saved')).toBeTruthy();

  await screen.rerender(inApp(false, () => {}));
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.queryByText('Sleep well', { includeHiddenElements: true })).toBeNull();
  expect(screen.getByText('Snap a Photo')).toBeTruthy();
  expect(screen.getByText('Not saved', { includeHiddenElements: true })).toBeTruthy();
});

describe('a sheet in a list that closes the keyboard on a tap', () => {
  const close = jest.fn();
  const press = jest.fn();
  const scrolled = jest.fn();

  beforeEach(async () => {
    jest.clearAllMocks();
    await render(
      <PortalHost>
        <ScrollView keyboardShouldPersistTaps="never">
          <BottomSheet onClose={close} visible>
            <Text>Heading</Text>
            <ScrollView onScroll={scrolled}>
              <Text>Note</Text>
              <PressArea onPress={press}>
                <Text>Row</Text>
              </PressArea>
            </ScrollView>
            <PressArea onPress={press}>
              <Text>Button</Text>
            </PressArea>
          </BottomSheet>
        </ScrollView>
      </PortalHost>,
    );
  });

  test.each([
    ['Heading', { down: 101 }, 1],
    ['Heading', { down: 99 }, 0],
    ['Button', { down: 101 }, 1],
    ['Button', { down: 99 }, 0],
  ])('is pulled by its %s %j and closes %d times', async (text, way, times) => {
    await drag(screen.getByText(text), way);
    expect(close).toHaveBeenCalledTimes(times);
    expect(press).not.toHaveBeenCalled();
  });

  test.each(['Note', 'Row'])('stays while its own list is scrolled by a %s', async (text) => {
    await scroll(screen.getByText(text), 200, 0);
    expect(scrolled.mock.lastCall[0].nativeEvent.contentOffset.y).toBe(0);
    expect(close).not.toHaveBeenCalled();
    expect(press).not.toHaveBeenCalled();
  });

  test('gives the first tap to its button while the keyboard is up', async () => {
    const keyboard = await showKeyboard();
    await tap(screen.getByText('Button'));
    expect(press).toHaveBeenCalledTimes(1);
    expect(keyboard.isUp).toBe(true);
  });
});
