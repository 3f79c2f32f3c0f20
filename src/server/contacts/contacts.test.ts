import '@/testing/phone';
import { waitFor } from '@testing-library/react-native';
import { getState } from '@/core/store';
import type { Contacts } from '@/platform/contacts/types';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { getFollowersInContacts } from './matching';

const mockBook = { isPermitted: true, all: (async () => []) as Contacts['all'] };

jest.mock('@/platform/contacts', (): { contacts: Contacts } => ({
  contacts: { permissions: ['READ'], all: () => mockBook.all() },
}));
jest.mock('@/platform/permissions', () => ({
  permissions: { request: async () => mockBook.isPermitted },
}));

const goToSettings = 'Please go to settings to enable Sonavera to access your contacts';

const fail = (message: string) => async () => {
  throw new Error(message);
};

async function openBook(book: Partial<typeof mockBook>) {
  resetPhone();
  resetStore();
  Object.assign(mockBook, { isPermitted: true }, book);
  return joinNetwork();
}

test('finds people by address and by number, and keeps only who they are', async () => {
  const socket = await openBook({
    all: async () => [
      { emailAddresses: [' Omar@Sonavera.example'], phoneNumbers: ['+49 (30) 12-34.5/6'] },
      { emailAddresses: [], phoneNumbers: ['', '123 ext 4'] },
    ],
  });
  const first = getFollowersInContacts(true);
  await waitFor(() => expect(socket.sent).toHaveLength(1));
  expect(socket.sent).toMatchObject([
    {
      command: 'get_user_ids_for_email_and_phone',
      emails_array: [' Omar@Sonavera.example'],
      phone_array: ['4930123456', '123ext4'],
    },
  ]);
  expect(JSON.stringify(getState())).not.toMatch(/Omar@|4930123456/);

  socket.answer('get_user_ids_for_email_and_phone', { user_ids: [7, 20] });
  expect(await first).toEqual([20]);
  expect(getState().userContactsData).toEqual({ userIDArray: [20], apiConnectionCount: 1 });

  expect(await getFollowersInContacts(false)).toEqual([20]);
  expect(socket.sent).toHaveLength(1);
  putSlices({ apiConnectionCount: 2 });
  const refused = getFollowersInContacts(false);
  await waitFor(() => expect(socket.sent).toHaveLength(2));
  socket.answer('get_user_ids_for_email_and_phone', { message_id: 0 });
  expect(await refused).toBeUndefined();
  expect(getState().userContactsData.userIDArray).toEqual([20]);
});

test('a response without its list has found nobody', async () => {
  const socket = await openBook({ all: async () => [] });
  const found = getFollowersInContacts(true);
  await waitFor(() => expect(socket.sent).toHaveLength(1));
  socket.answer('get_user_ids_for_email_and_phone');
  expect(await found).toEqual([]);
});

test.each([
  ['Android’s permission', { isPermitted: false }, goToSettings],
  ['the reader’s own question', { all: fail('denied') }, goToSettings],
  ['reading', { all: fail('broken') }, expect.stringContaining('Oops')],
])('%s can be refused, which is not finding nobody', async (_, book, alert) => {
  const socket = await openBook(book);
  expect(await getFollowersInContacts(true)).toBeUndefined();
  expect(phone.alerts).toEqual([alert]);
  expect(socket.sent).toEqual([]);
});
