import { storage } from '../storage';
import { secrets } from '.';

const mockKeychain = new Map<string, string>();

jest.mock('expo-secure-store', () => ({
  getItemAsync: async (name: string) => mockKeychain.get(name) ?? null,
  setItemAsync: async (name: string, text: string) => void mockKeychain.set(name, text),
  deleteItemAsync: async (name: string) => void mockKeychain.delete(name),
}));

test('a new installation does not read the secrets of an earlier one', async () => {
  await secrets.write('loginData', 'token');
  expect(await secrets.read('loginData')).toBe('token');

  await storage.remove('device', 'hasSecrets');
  expect(await secrets.read('loginData')).toBeNull();
});
