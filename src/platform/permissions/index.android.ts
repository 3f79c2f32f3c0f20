import { type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { Permissions } from './types';

/** Permissions that Android no longer grants, nor needs, from the given release on. */
const retiredSince: Record<string, number> = {
  'android.permission.WRITE_EXTERNAL_STORAGE': 30,
};

function isNeeded(name: string): boolean {
  const retired = retiredSince[name];
  return retired === undefined || Number(Platform.Version) < retired;
}

export const permissions: Permissions = {
  request: async (names) => {
    const answers = await PermissionsAndroid.requestMultiple(
      names.filter(isNeeded) as Permission[],
    );
    return Object.values(answers).every((answer) => answer === PermissionsAndroid.RESULTS.GRANTED);
  },
};
