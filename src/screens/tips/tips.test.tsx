/*
 * Checks which tip jar links reach `links.open`, and that the dialog asks before it opens one.
 * `open` is a spy with a mocked result, so no real link is opened, and alerts are read from the
 * fake `phone`.
 */
import '@/testing/phone';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ModalHost } from '@/core/dialogs/ModalHost';
import { links } from '@/platform/links';
import { phone, resetPhone } from '@/testing/phone';
import { openTipJar } from './openTipJar';
import { TipDialog } from './TipDialog';

const open = jest.spyOn(links, 'open');

// `mockReset` drops the calls and results set by an earlier test. A promise has to be set again,
// because `openTipJar` chains `catch` on the result.
beforeEach(() => {
  resetPhone();
  open.mockReset().mockResolvedValue();
});

test.each([
  ['https://tips.example/lena', 'https://tips.example/lena'],
  [' HTTP://tips.example/Lena', 'http://tips.example/Lena'],
  ['tips.example:8080/lena', 'https://tips.example:8080/lena'],
  ['tel:123', undefined],
  ['sonavera://import_url_x', undefined],
  ['', undefined],
])('the link "%s" opens as %s', (url, address) => {
  openTipJar(url);
  expect(open.mock.calls).toEqual(address ? [[address]] : []);
  expect(phone.alerts).toEqual(address ? [] : ['This link could not be opened.']);
});

test('a tip jar opens only after a confirmation, and a failure shows an alert', async () => {
  open.mockRejectedValue(new Error('No app for it'));
  const onClose = jest.fn();
  const jars = [
    { service_type: 'Venmo', url: 'one.example' },
    { service_type: 'Patreon', url: 'two.example' },
  ];
  await render(
    <ModalHost>
      <TipDialog onClose={onClose} paymentServicesArray={jars} visible />
    </ModalHost>,
  );
  // The second jar is pressed, so a dialog that passed on the first one regardless would fail
  // below.
  await fireEvent.press(screen.getByText('Patreon'));
  await screen.findByText('Go to Patreon');
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(open).not.toHaveBeenCalled();

  await fireEvent.press(screen.getByText('Continue'));
  expect(open.mock.calls).toEqual([['https://two.example']]);
  expect(phone.alerts).toEqual(['This link could not be opened.']);
});
