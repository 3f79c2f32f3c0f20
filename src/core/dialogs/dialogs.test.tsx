import '@/testing/touches';
import { act, render, screen } from '@testing-library/react-native';
import { advanceTime } from '@/testing/time';
import { drag, tap } from '@/testing/touches';
import { Text } from '../text/Text';
import { cogModalTypes, ModalHost, removeModal, showModal } from './ModalHost';

const { cogMenu, cogOption } = cogModalTypes;

const show = (...dialog: Parameters<typeof showModal>) => act(() => showModal(...dialog));
const press = (text: string) => tap(screen.getByText(text));

beforeEach(async () => {
  jest.useFakeTimers();
  await render(
    <ModalHost>
      <Text>The app</Text>
    </ModalHost>,
  );
});
afterEach(() => jest.useRealTimers());

test('a menu runs the chosen action and closes', async () => {
  const pin = jest.fn();
  await show(cogMenu, { type: 'MENU', menu: [{ text: 'Pin', action: pin }, { text: 'Nothing' }] });
  await advanceTime(0);
  await press('Pin');
  expect(pin).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Nothing')).toBeNull();

  await show(cogMenu, { menu: [] });
  await advanceTime(0);
  await press('Cancel');
  expect(screen.queryByText('Cancel')).toBeNull();
});

test.each([
  ['MENU', 'Pin'],
  ['ALERT', 'Not saved'],
] as const)('a %s closes when "%s" is pulled far enough, and no sooner', async (type, text) => {
  const pin = jest.fn();
  await show(cogMenu, { type, alert: text, menu: [{ text, action: pin }] });
  await advanceTime(0);
  await drag(screen.getByText(text), { down: 99 });
  expect(screen.getByText(text)).toBeTruthy();
  await drag(screen.getByText(text), { down: 100 });
  expect(screen.queryByText(text)).toBeNull();
  expect(pin).not.toHaveBeenCalled();
});

test('a tap on the text of an alert closes it', async () => {
  await show(cogMenu, { type: 'ALERT', alert: 'Not saved' });
  await advanceTime(0);
  await tap(screen.getByText('Not saved'));
  expect(screen.queryByText('Not saved')).toBeNull();
});

test.each([
  [{}, ['Empty Menu', 'Cancel']],
  [{ type: 'ALERT' }, ['This is an Alert', 'OK']],
  [{ type: 'TWO-OPT', alert: 'Your account is suspended' }, ['Email Admin', 'Logout']],
] as const)('the sheet %j shows %j', async (data, texts) => {
  await show(cogMenu, data);
  await advanceTime(0);
  for (const text of texts) expect(screen.getByText(text)).toBeTruthy();
});

test('a dialog takes the place of an open one half a second later', async () => {
  await show(cogMenu, {});
  await advanceTime(0);
  await show(cogOption, { heading: 'Sure?' });
  await advanceTime(499);
  expect(screen.queryByText('Empty Menu')).toBeNull();
  expect(screen.queryByText('Sure?')).toBeNull();
  await advanceTime(1);
  expect(screen.getByText('Sure?')).toBeTruthy();
});

test('an option dialog stays until its caller closes it', async () => {
  const update = jest.fn();
  await show(cogOption, {
    leftOption: { message: 'Later', action: removeModal },
    rightOption: { message: 'Update', action: update },
  });
  await advanceTime(0);
  await press('Update');
  expect(update).toHaveBeenCalledTimes(1);
  await press('Later');
  expect(screen.queryByText('Update')).toBeNull();

  await show(cogOption, {
    singleButton: true,
    leftOption: { message: 'Later', action: removeModal },
    rightOption: { message: 'Update', action: update },
  });
  await advanceTime(0);
  expect(screen.queryByText('Later')).toBeNull();
});

test('a kind without data shows nothing, and the next dialog waits for it', async () => {
  await show(cogOption);
  await advanceTime(0);
  await show(cogMenu, {});
  await advanceTime(499);
  expect(screen.queryByText('Empty Menu')).toBeNull();
  await advanceTime(1);
  expect(screen.getByText('Empty Menu')).toBeTruthy();
});
