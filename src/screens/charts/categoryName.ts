import { userInterests } from '@/core/constants/labels';

const names = new Map<string, string>(Object.entries(userInterests));

/** Returns an empty string for a category that the app doesn't know. */
export const categoryName = (tag: string) => names.get(tag) ?? '';
