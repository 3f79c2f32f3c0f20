import '@/testing/phone';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { cogModalTypes, ModalHost, showModal } from '@/core/dialogs/ModalHost';
import { Text } from '@/core/text/Text';
import { showToast, Toasts } from '@/core/toast';
import { BottomSheet } from './BottomSheet';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const draw = (isOpen: boolean, close: () => void) => (
  <BottomSheet onClose={close} visible={isOpen}>
    <Text>Sleep well</Text>
  </BottomSheet>
);

function sheetWindow() {
  const [modal] = screen.container.queryAll(({ type }) => type === 'Modal');
  if (!modal) throw new Error('No sheet is open');
  return modal;
}
const pressBack = () => fireEvent(sheetWindow(), 'requestClose');

test('a sheet asks to be closed, stays until it is, and is gone once it has slid out', async () => {
  const close = jest.fn();
  await render(draw(false, close));
  expect(screen.queryByText('Sleep well')).toBeNull();

  await screen.rerender(draw(true, close));
  await fireEvent(screen.getByTestId('beside-sheet'), 'responderRelease', { nativeEvent: {} });
  await pressBack();
  expect(close).toHaveBeenCalledTimes(2);
  expect(screen.getByText('Sleep well')).toBeTruthy();

  await screen.rerender(draw(false, close));
  expect(screen.getByText('Sleep well')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.queryByText('Sleep well')).toBeNull();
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
