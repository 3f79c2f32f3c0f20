/*
 * Checks that `setItem` and `getItem` turn a storage failure into a plain result and a logged
 * warning, but reject for an unknown key.
 */
import '@/testing/phone';
import { storage } from '@/platform/storage';
import { phone } from '@/testing/phone';
import { getItem, setItem } from './LocalDataManager';

jest.mock('@/platform/storage', () => ({ storage: { read: jest.fn(), write: jest.fn() } }));

test('a storage that fails is a warning, not an error', async () => {
  jest.mocked(storage.write).mockRejectedValue(new Error('Full'));
  jest.mocked(storage.read).mockRejectedValue(new Error('Broken'));
  expect(await setItem('NOTIFICATION_PROMPT', 'true')).toBe(false);
  expect(await getItem('NOTIFICATION_PROMPT')).toBeNull();
  expect(phone.log).toHaveLength(2);
});

test('keys outside the table never reach the storage', async () => {
  // Drops the calls recorded by the first test, which would fail the last two checks.
  jest.clearAllMocks();
  // Ordinary objects inherit `toString`, so a lookup with `in` would accept this key, while
  // `Object.hasOwn` refuses it. The cast gets it past the type check.
  const key = 'toString' as 'NOTIFICATION_PROMPT';
  await expect(setItem(key, 'true')).rejects.toThrow('Invalid Key');
  await expect(getItem(key)).rejects.toThrow('Invalid Key');
  expect(storage.write).not.toHaveBeenCalled();
  expect(storage.read).not.toHaveBeenCalled();
});
