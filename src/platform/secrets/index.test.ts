import { storage } from '../storage';
import { secrets } from '.';

const mockKeychain = new Map<string, string>();
let mockIsDamaged = false;

jest.mock('expo-secure-store', () => {
  const placeOf = (name: string, { keychainService = '' }) => `${keychainService} ${name}`;
  const use = (place: string) => {
    if (mockIsDamaged && place.startsWith(' ')) throw new Error('Keystore operation failed');
    return place;
  };
  return {
    getItemAsync: async (name: string, options: object) => {
      const place = placeOf(name, options);
      return mockKeychain.has(place) ? mockKeychain.get(use(place)) : null;
    },
    setItemAsync: async (name: string, text: string, options: object) =>
      void mockKeychain.set(use(placeOf(name, options)), text),
    deleteItemAsync: async (name: string, options: object) =>
      void mockKeychain.delete(placeOf(name, options)),
  };
});

test('a new installation does not read the secrets of an earlier one', async () => {
  await secrets.write('loginData', 'token');
  expect(await secrets.read('loginData')).toBe('token');

  await storage.remove('device', 'hasSecrets');
  expect(await secrets.read('loginData')).toBeNull();
});

test('a phone whose key is damaged remembers the next sign-in, and forgets it at the sign-out', async () => {
  await secrets.write('loginData', 'old token');
  mockIsDamaged = true;
  await expect(secrets.read('loginData')).rejects.toThrow('Keystore operation failed');
  await secrets.write('loginData', 'new token');
  expect(await secrets.read('loginData')).toBe('new token');
  mockIsDamaged = false;
  expect(await secrets.read('loginData')).toBe('new token');
  await secrets.remove('loginData');
  expect(await secrets.read('loginData')).toBeNull();
  expect(mockKeychain.size).toBe(0);
});

test('a key that fails for a moment brings no earlier token back', async () => {
  mockIsDamaged = true;
  await secrets.write('loginData', 'old token');
  mockIsDamaged = false;
  await secrets.write('loginData', 'new token');
  mockIsDamaged = true;
  await expect(secrets.read('loginData')).rejects.toThrow('Keystore operation failed');
  mockIsDamaged = false;
  expect(await secrets.read('loginData')).toBe('new token');
});
