import type { Moment } from '../world/types.ts';
import type { Call } from './call.ts';

export const defaultPicture = 'media/default_profile/default_profile.png';

/** The address of a picture, for the records whose readers take no path below the picture store. */
export const pictureAddress = ({ origin }: Pick<Call, 'origin'>, path: string | null) =>
  `${origin}/sonavera-${path ?? defaultPicture}`;

/** "YYYY-MM-DD hh:mm:ss". Clients take it for their own time, which is that of this machine. */
export function dateText(moment: Moment): string {
  const offset = new Date(moment).getTimezoneOffset() * 60 * 1000;
  return new Date(moment - offset).toISOString().slice(0, 19).replace('T', ' ');
}

/** What a text with markup says: paragraphs on their own lines, no tags. */
export const plainText = (markup: string) =>
  markup
    .replaceAll('</p><p>', '\n\n')
    .replace(/<[^>]+>/g, '')
    .replaceAll('&amp;', '&');
