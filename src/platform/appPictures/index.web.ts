import type { AppPictures } from './types';

/** Hundreds of requests would hold up the start; a browser fetches a picture when it's drawn. */
export const appPictures: AppPictures = { load: async () => {} };
