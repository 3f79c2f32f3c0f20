import { userInterests } from '@/core/constants/labels';

const names = new Map<string, string>(Object.entries(userInterests));

/** A category that the app doesn't know yet has none. */
export const categoryName = (tag: string) => names.get(tag) ?? '';
