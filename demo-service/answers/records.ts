import type { Moment, Person, World } from '../world/types.ts';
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

/** Your own profile, settings included, as the websocket and the sign-in know it. */
export function ownProfileRecord(world: World, person: Person) {
  const { id } = person;
  const follows = world.follows.filter(({ isAccepted }) => isAccepted);
  const hosted = [...world.shows.values()]
    .filter(({ hostId }) => hostId === id)
    .map((show) => ({ id: show.id, title: show.title, image: show.picture }));
  return {
    id,
    username: person.username,
    first_name: person.firstName,
    last_name: person.lastName,
    email: person.email,
    country_code: person.countryCode,
    phone_number: person.phone,
    user_type: person.type,
    profile_url: person.picture ?? defaultPicture,
    short_bio: person.bio,
    user_bio: person.bio,
    user_website: person.website,
    is_influencer: person.isVerified,
    is_promoted: person.isPromoted,
    follow_data: { following_status: 'own_profile' },
    following_count: follows.filter(({ followerId }) => followerId === id).length,
    follower_count: follows.filter(({ followeeId }) => followeeId === id).length,
    review_count: [...world.posts.values()].filter(
      ({ authorId, kind }) => authorId === id && kind === 'review',
    ).length,
    claiming_podcasts: hosted,
    hosting_podcasts: hosted,
    autoplay_on: person.autoplays,
    approve_followers: person.isPrivate,
    auto_hide: person.hidesListens,
    ...person.notify,
    complete_data: true,
  };
}
