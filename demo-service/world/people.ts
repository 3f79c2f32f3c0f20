/*
 * Seeds the accounts, who follows whom, and whom Dana blocks. The order of calls matters:
 * `makeFollows` reads the people from the world, `makeBlocks` reads the follows as well, and
 * `addBlockedPeople` changes both the people and the blocks in place. Five fixed people take the
 * lowest ids, and the later steps recognise a generated person by an id above `known.sam`. Each
 * account gets its fields in layers, from general defaults to demo defaults to its own values, and
 * the later layer wins.
 */
import { byId, idOf } from '../collections.ts';
import { interests } from './categories.ts';
import { notifySettings } from './notificationKinds.ts';
import type { Random } from './random.ts';
import { biographies, firstNames, lastNames } from './texts.ts';
import { day } from './time.ts';
import type { Block, Follow, Moment, Person, World } from './types.ts';

export const demoPassword = 'sonavera-demo';

/** The ids of the people whom the tests and the README refer to by name. */
export const known = { dana: 1, omar: 2, priya: 3, lena: 4, sam: 5 } as const;

/** The accounts of the people who make Sonavera. */
export const teamIds = [6, 7, 8, 9, 10, 11];

/**
 * These must stay the people with the ids 1 to 5. The generated ids continue from the length of
 * this list, and `id > known.sam` separates the two groups, so a sixth entry would shift `teamIds`
 * to other people and count as a stranger itself.
 */
const knownPeople = [
  { id: known.dana, username: 'dana', firstName: 'Dana', lastName: 'Demo' },
  { id: known.omar, username: 'omar', firstName: 'Omar', lastName: 'Reyes' },
  { id: known.priya, username: 'priya', firstName: 'Priya', lastName: 'Nair', isPrivate: true },
  {
    id: known.lena,
    username: 'lena',
    firstName: 'Lena',
    lastName: 'Voss',
    type: 'podcaster',
    bio: 'I host The Long Way Home. Mostly on trains.',
    website: 'https://thelongwayhome.example',
    isVerified: true,
    isIndie: true,
    tipJars: [{ service: 'Patreon', url: 'https://tips.example/lena' }],
    tipsApproved: true,
  },
  {
    id: known.sam,
    username: 'sam',
    firstName: 'Sam',
    lastName: 'Suspended',
    isSuspended: true,
  },
] as const satisfies Partial<Person>[];

/**
 * The four required fields are those without a default. `makeDemoPerson` derives the email address
 * and picture from them.
 */
type Given = Partial<Person> & Pick<Person, 'id' | 'username' | 'firstName' | 'lastName'>;

/** A person with a new account's defaults, overridden by `given`. */
export function makePerson(given: Given & Pick<Person, 'email' | 'password'>): Person {
  // `given` is spread last so that it wins, even where it holds an explicit undefined. The arrays
  // and objects are new on each call, so no two accounts share a default list.
  return {
    type: 'listener',
    bio: '',
    website: '',
    countryCode: '',
    phone: '',
    picture: null,
    isVerified: false,
    isPromoted: false,
    isPrivate: false,
    isSuspended: false,
    isIndie: false,
    hidesListens: false,
    autoplays: true,
    notify: Object.fromEntries(notifySettings.map((key) => [key, true])) as Person['notify'],
    hasRatedTheApp: false,
    tipJars: [],
    tipsApproved: false,
    interests: [],
    unwantedIds: [],
    socialIds: {},
    joinedAt: 0,
    ...given,
  };
}

/** A seeded person, who signs in with the demo password. */
export const makeDemoPerson = (given: Given): Person =>
  makePerson({
    email: `${given.username}@sonavera.example`,
    password: demoPassword,
    picture: `media/people/${given.id}.png`,
    ...given,
  });

export const fullName = ({ firstName, lastName }: Person) => `${firstName} ${lastName}`;

/**
 * In the order of the map. The world is read anew on each call, so people added later are included
 * from then on.
 */
export const activePeople = ({ people }: World) =>
  [...people.values()].filter(({ isSuspended }) => !isSuspended);

/** The people whom Dana follows, in seeding order. */
export const danaFolloweeIds = ({ follows }: World) =>
  follows
    .filter(({ followerId, isAccepted }) => followerId === known.dana && isAccepted)
    .map(({ followeeId }) => followeeId);

/** The index, among the generated people, of the podcaster whose tip jar awaits approval. */
const waitingForTips = 9;

export function makePeople(random: Random, now: Moment): Map<number, Person> {
  // Shuffling first lets chance decide which names get the roles that depend on the index.
  const strangers = random.shuffle(firstNames).map((firstName, index): Given => {
    // Indexes 0, 3, 6, 9 and so on. `waitingForTips` has to be one of them, or the tip jar would
    // go to a listener.
    const isPodcaster = index % 3 === 0;
    // NFD splits an accented letter into its base letter and a mark, and the mark is then dropped:
    // "Zoë" becomes "zoe". A letter that doesn't decompose is lost: "Søren" becomes "sren".
    const plainName = firstName
      .normalize('NFD')
      .replace(/[^a-z]/gi, '')
      .toLowerCase();
    // Index 0 gets id 6, so the first six strangers are the team in `teamIds`.
    return {
      id: knownPeople.length + 1 + index,
      username: random.pick([plainName, `${plainName}.listens`, `${plainName}_${index}`]),
      firstName,
      lastName: random.pick(lastNames),
      type: isPodcaster ? 'podcaster' : 'listener',
      bio: random.pick(biographies),
      isIndie: isPodcaster,
      ...(index === waitingForTips && {
        tipJars: [{ service: 'Venmo', url: `tips.example/${plainName}` }],
      }),
      isVerified: random.chance(0.2),
      isPromoted: random.chance(0.1),
      isPrivate: random.chance(0.15),
      socialIds: {
        ...(random.chance(0.3) && { facebook: `demo-facebook-${index}` }),
        ...(random.chance(0.3) && { twitter: `demo-twitter-${index}` }),
      },
    };
  });
  // The values before `...given` are drawn for everybody, but only fill gaps: Lena keeps her own
  // bio. Everyone joined at least 300 days ago, and `makeFollows` dates follows within the last
  // 300, so none is older than an account.
  const people = [...knownPeople, ...strangers].map((given) =>
    makeDemoPerson({
      bio: random.pick(biographies),
      countryCode: '1',
      // A range of fictional phone numbers.
      phone: `1212555${String(100 + given.id).padStart(4, '0')}`,
      interests: random.sample(interests, 5),
      joinedAt: now - random.whole(300, 900) * day,
      ...given,
    }),
  );
  return byId(people);
}

/** Dana follows Lena and 25 others, but not Priya, and not Omar, who follows her. */
export function makeFollows({ people }: World, random: Random, now: Moment): Follow[] {
  const strangers = [...people.values()].filter(({ id }) => id > known.sam);
  const followeesOf = (follower: Person) => {
    if (follower.id === known.sam) return [];
    // Nobody follows themselves.
    const others = strangers.filter(({ id }) => id !== follower.id);
    if (follower.id === known.dana) {
      // Only a follow of Dana or of a private person can be pending. Leaving private people out,
      // with Lena public too, means that all of Dana's follows are accepted.
      const open = others.filter(({ isPrivate }) => !isPrivate);
      return [known.lena, ...random.sample(open, 25).map(idOf)];
    }
    const chosen = random.sample(others, random.whole(6, 20)).map(idOf);
    // `isStillPending` exempts Omar, so this follow is certain to be accepted.
    if (follower.id === known.omar) return [...chosen, known.dana];
    const { dana, omar, priya, lena } = known;
    // `chosen` holds strangers only, so adding these four can't produce a double follow.
    const popular = [dana, omar, priya, lena].filter((id) => id !== follower.id);
    return [...chosen, ...popular.filter(() => random.chance(0.6))];
  };
  /** Whether a follow is still a request. Dana has some from when her profile was private. */
  const isStillPending = (followerId: number, followee: Person | undefined) =>
    followerId !== known.omar &&
    (followee?.id === known.dana ? random.chance(0.25) : followee?.isPrivate && random.chance(0.3));

  return [...people.values()].flatMap((follower) =>
    followeesOf(follower).map((followeeId) => ({
      followerId: follower.id,
      followeeId,
      isAccepted: !isStillPending(follower.id, people.get(followeeId)),
      at: random.moment(now - 300 * day, now),
    })),
  );
}

/** Dana blocks two people who neither follow her nor are followed by her. */
export function makeBlocks({ people, follows }: World): Block[] {
  // Both sides of each follow that involves Dana. Pending requests count as well.
  const related = new Set(
    follows
      .filter(({ followerId, followeeId }) => [followerId, followeeId].includes(known.dana))
      .flatMap(({ followerId, followeeId }) => [followerId, followeeId]),
  );
  // The lower bound keeps the fixed people, such as Priya, from being blocked.
  return [...people.keys()]
    .filter((id) => id > known.sam && !related.has(id))
    .slice(0, 2)
    .map((blockedId) => ({ blockerId: known.dana, blockedId }));
}

const nuisances = [
  ['Buck', 'Quickly', 'Ask me how I got rich in a week.'],
  ['Carla', 'Capslock', 'JUST SAYING WHAT EVERYBODY THINKS'],
  ['Chad', 'Coinwell', 'This is not financial advice.'],
  ['Faye', 'Followback', 'Follow for follow!'],
  ['Gus', 'Grumble', ''],
  ['Hank', 'Heckler', 'Your favourite show is overrated.'],
  ['Maximiliana', 'Wellactually-Featherstonehaugh', 'More of a comment than a question.'],
  ['Polly', 'Promo', 'Use my code for ten percent off.'],
  ['Spike', 'Spoiler', 'The butler did it.'],
  ['Trudy', 'Troll', 'Lives under a bridge.'],
  ['Vic', 'Vexing', ''],
] as const;

/**
 * Adds enough blocked people for a second page. They are added last, so they have no other data.
 */
export function addBlockedPeople({ people, blocks }: World, now: Moment) {
  for (const [firstName, lastName, bio] of nuisances) {
    // Worked out anew each time, because the previous round has added a person: after 60 come 61,
    // 62 and so on.
    const id = Math.max(...people.keys()) + 1;
    // The id keeps the username unique even if a seeded person has the same first name.
    const username = `${firstName.toLowerCase()}${id}`;
    people.set(
      id,
      makeDemoPerson({ id, username, firstName, lastName, bio, joinedAt: now - 30 * day }),
    );
    blocks.push({ blockerId: known.dana, blockedId: id });
  }
}
