import type { Moment } from '../world/types.ts';
import type { Call } from './call.ts';

export const defaultPicture = 'media/default_profile/default_profile.png';

/** An image's absolute URL, for the records in which clients don't accept a relative path. */
export const pictureUrl = ({ origin }: Pick<Call, 'origin'>, path: string | null) =>
  `${origin}/sonavera-${path ?? defaultPicture}`;

/** "YYYY-MM-DD hh:mm:ss" in UTC. */
export const dateText = (moment: Moment): string =>
  new Date(moment).toISOString().slice(0, 19).replace('T', ' ');

/** Converts a description's HTML to plain text, with blank lines between paragraphs. */
export const plainText = (markup: string) =>
  markup
    .replaceAll('</p><p>', '\n\n')
    .replace(/<[^>]+>/g, '')
    .replaceAll('&amp;', '&');
