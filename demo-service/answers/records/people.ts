import { followCounts } from '../../acts/notifications.ts';
import { fullName } from '../../world/people.ts';
import { postsBy, showsHostedBy } from '../../world/picks.ts';
import { relationTo } from '../../world/relations.ts';
import type { Person, TaggedText, World } from '../../world/types.ts';
import type { Call, OwnCall } from '../call.ts';
import { defaultPicture, pictureUrl } from '../records.ts';

/** A person as nested in other websocket records, such as a post's author. */
const nestedPerson = (world: World, viewerId: number, person: Person) => ({
  id: person.id,
  username: person.username,
  first_name: person.firstName,
  last_name: person.lastName,
  user_type: person.type,
  profile_url: person.picture ?? defaultPicture,
  is_influencer: person.isVerified,
  is_promoted: person.isPromoted,
  follow_data: { following_status: relationTo(world, viewerId, person.id) },
});

/** `nestedPerson` by id; null if there is no id or the account was deleted. */
export function nestedPersonById({ world, me }: OwnCall, id: number | null) {
  const person = world.people.get(id ?? 0);
  return person ? nestedPerson(world, me.id, person) : null;
}

export const hostedShows = (world: World, { id }: Person) =>
  showsHostedBy(world, id).map((show) => ({ id: show.id, title: show.title, image: show.picture }));

export function profileRecord(world: World, viewerId: number, person: Person) {
  const hosted = hostedShows(world, person);
  const reviews = postsBy(world, person.id).filter(({ kind }) => kind === 'review');
  return {
    ...nestedPerson(world, viewerId, person),
    short_bio: person.bio,
    ...followCounts(world, person.id),
    review_count: reviews.length,
    claiming_podcasts: hosted,
    hosting_podcasts: hosted,
    complete_data: true,
  };
}

/** The caller's own profile with its settings, as the websocket and the sign-in return it. */
export const ownProfileRecord = (world: World, me: Person) => ({
  ...profileRecord(world, me.id, me),
  email: me.email,
  country_code: me.countryCode,
  phone_number: me.phone,
  user_bio: me.bio,
  user_website: me.website,
  autoplay_on: me.autoplays,
  approve_followers: me.isPrivate,
  auto_hide: me.hidesListens,
  ...me.notify,
});

/** A text's mentions in the v2 format: an array sorted by position. */
export const taggedUsers = ({ people }: World, { mentions }: TaggedText) =>
  mentions
    .flatMap(({ position, personId }) => {
      const username = people.get(personId)?.username;
      return username ? [{ position, user_id: personId, username }] : [];
    })
    .sort((a, b) => a.position - b.position);

/** A text's mentions in the websocket format: an object keyed by position. */
export const taggedUserData = (world: World, text: TaggedText) =>
  Object.fromEntries(
    taggedUsers(world, text).map(({ position, user_id, username }) => [
      position,
      { userID: user_id, username },
    ]),
  );

/** The fields of a listed person that are visible without signing in. */
export const publicPerson = (call: Call, person: Person) => ({
  user_id: person.id,
  first_name: person.firstName,
  last_name: person.lastName,
  username: person.username,
  profile_image: pictureUrl(call, person.picture),
  user_bio: person.bio,
  user_type: person.type,
  is_podcaster: person.type === 'podcaster',
  is_influencer: person.isVerified,
});

/** A person in a v2 list or post. */
export function listedPerson(call: OwnCall, person: Person) {
  const relation = relationTo(call.world, call.me.id, person.id);
  return {
    ...publicPerson(call, person),
    is_private: person.isPrivate,
    is_following: relation === 'following',
    is_requesting: relation === 'pending',
  };
}

export const tipData = (tipJars: Person['tipJars']) => ({
  has_tip_jar: tipJars.length > 0,
  tip_jars: tipJars.map(({ service, url }) => ({ service_type: service, url })),
});

/** The v2 profile. The caller's own also has the private fields. */
export function profileDetails(call: OwnCall, person: Person) {
  const { world, me } = call;
  const { profile_image, ...listed } = listedPerson(call, person);
  const isYou = person.id === me.id;
  return {
    ...listed,
    user_image: profile_image,
    user_website: person.website,
    ...followCounts(world, person.id),
    listen_count: world.listens.filter(({ personId }) => personId === person.id).length,
    claimed_podcasts: hostedShows(world, person).map(({ id, title }) => ({
      podcast_id: id,
      title,
    })),
    ...tipData(isYou || person.tipsApproved ? person.tipJars : []),
    tips_enabled: person.tipsApproved,
    ...(isYou && { email: person.email, phone_number: person.phone, is_indie: person.isIndie }),
  };
}

/** A person's name and picture, for requests without a sign-in. */
export const simplifiedPerson = (call: Call, person: Person) => ({
  user_id: person.id,
  user_real_name: fullName(person),
  user_image: pictureUrl(call, person.picture),
});
