/*
 * Answers the v2 user paths: a table gives the HTTP method and handler for each path. Handlers
 * read the sent fields from the call, leave changes to the functions in `acts`, and shape people
 * with the record builders. Entries marked `open` work without a signed-in caller and therefore go
 * through `publicPeople`, while the others can use `call.me`. Handlers with nothing specific to
 * return are wrapped in `actionHandler`.
 */
import { findPeople, findPerson, follow, unfollow } from '../../acts/people.ts';
import {
  addTipJar,
  deleteAccount,
  editProfile,
  removeTipJar,
  setIndie,
  storedPicturePath,
} from '../../acts/profiles.ts';
import { entryOf, withIds } from '../../collections.ts';
import { settingOf } from '../../world/notificationKinds.ts';
import { fullName } from '../../world/people.ts';
import { followeeIds, followerIds } from '../../world/relations.ts';
import type { Person, World } from '../../world/types.ts';
import {
  booleanOf,
  type Call,
  idsOf,
  numberOf,
  type OwnCall,
  type Paths,
  refuse,
  textOf,
} from '../call.ts';
import { actionHandler, pageOf } from '../forms.ts';
import { listedPerson, profileDetails, simplifiedPerson } from '../records/people.ts';

/** The editable profile fields, from wire name to `Person` key. */
const editable = {
  first_name: 'firstName',
  last_name: 'lastName',
  username: 'username',
  website: 'website',
  bio: 'bio',
  email: 'email',
  phone_number: 'phone',
} as const satisfies Record<string, keyof Person>;

/** Converts the sent profile fields to `Person` fields. */
function changesIn(call: OwnCall): Partial<Person> {
  // Only fields sent as strings become changes, so a field that is left out keeps its stored
  // value. An empty text does count as a change: a bio of ' ' is trimmed to '' and passed on.
  const texts = Object.entries(editable)
    .filter(([name]) => typeof call.fields[name] === 'string')
    .map(([name, key]) => [key, textOf(call, name).trim()]);
  const changes: Partial<Person> = Object.fromEntries(texts);
  const picture = textOf(call, 'profile_image_url');
  // The phone number is cut down to its digits, the form in which address book numbers are
  // compared with it. For the picture, an empty text means no change, unlike the fields above.
  // Spreading `false` adds nothing, so the keys are absent rather than undefined.
  return {
    ...changes,
    ...(changes.phone !== undefined && { phone: changes.phone.replace(/\D/g, '') }),
    ...(picture !== '' && { picture: storedPicturePath(call.world, picture) }),
  };
}

/**
 * The keys are the values that clients may send as `relation`.
 */
const relations: Record<string, (world: World, personId: number) => number[]> = {
  following: followeeIds,
  follower: followerIds,
};

/** The caller's followees or followers, sorted by name or latest first. */
function relatedPeople(call: OwnCall): Person[] {
  const relation = textOf(call, 'relation');
  const find = entryOf(relations, relation);
  // An unknown relation finds no function and is refused. Somebody without followers still gets an
  // empty list, since that is neither null nor undefined.
  const ids = find?.(call.world, call.me.id) ?? refuse('What are they to you?');
  const people = findPeople(call, ids);
  return booleanOf(call, 'sort_alpha_name')
    ? people.sort((a, b) => fullName(a).localeCompare(fullName(b)))
    : people;
}

/** The people with these ids who are visible without signing in. */
const publicPeople = ({ world }: Call, ids: number[]) =>
  withIds(world.people, ids).filter(({ isSuspended }) => !isSuspended);

export const userPaths = {
  /** The caller's own profile if no `user_id` is sent. */
  'v2/user/profile': {
    method: 'GET',
    // The caller's own profile is taken straight from the call; another person's goes through
    // `findPerson`, which can refuse.
    answer: (call) =>
      profileDetails(
        call,
        textOf(call, 'user_id') ? findPerson(call, numberOf(call, 'user_id')) : call.me,
      ),
  },
  'v2/user/details-multiple': {
    method: 'POST',
    answer: (call) =>
      findPeople(call, idsOf(call, 'user_ids')).map((person) => listedPerson(call, person)),
  },
  'v2/user/simplified-details': {
    method: 'GET',
    open: true,
    // The single id is passed as a list so that the same visibility filter applies as for several
    // ids; an empty result is refused.
    answer(call) {
      const [person] = publicPeople(call, [numberOf(call, 'userId')]);
      return simplifiedPerson(call, person ?? refuse('There is nobody here.'));
    },
  },
  'v2/user/simplified-details-multiple': {
    method: 'POST',
    open: true,
    answer: (call) =>
      publicPeople(call, idsOf(call, 'user_ids')).map((person) => simplifiedPerson(call, person)),
  },
  'v2/user/my-related-users': {
    method: 'POST',
    // The whole list is sorted before the page is cut out of it, since sorting page by page would
    // give a different order. Records are then built for that page alone.
    answer: (call) => pageOf(call, relatedPeople(call)).map((person) => listedPerson(call, person)),
  },

  'v2/user/alter-follow-user': {
    method: 'POST',
    // The person is looked up before anything changes, so an unknown id is refused first. The
    // answer is the same for a private person, whose follow is at first just a request.
    answer(call) {
      const { id } = findPerson(call, numberOf(call, 'user_profile_id'));
      if (booleanOf(call, 'follow')) follow(call, id);
      else unfollow(call, id);
      return { user_profile_id: id };
    },
  },
  'v2/user/follow-multiple-users': {
    method: 'POST',
    answer: actionHandler((call) => {
      // Ids that `findPeople` leaves out are skipped, so one missing person doesn't stop the other
      // follows.
      for (const { id } of findPeople(call, idsOf(call, 'followee_ids'))) follow(call, id);
    }),
  },

  'v2/user/edit': {
    method: 'POST',
    answer: actionHandler((call) => editProfile(call, changesIn(call))),
  },
  'v2/user/edit-my-email': {
    method: 'POST',
    answer: actionHandler((call) => editProfile(call, { email: textOf(call, 'new_email').trim() })),
  },
  /** Clients display the response's `msg`. */
  'v2/user/alter-notification-settings': {
    method: 'POST',
    answer(call) {
      const setting =
        entryOf(settingOf, textOf(call, 'notification_type')) ??
        refuse('We don’t know these notifications.');
      const isOn = booleanOf(call, 'enabled');
      // `notify` is replaced as a whole, so the present settings are copied and one is
      // overwritten. Passing the single setting alone would drop the rest.
      editProfile(call, { notify: { ...call.me.notify, [setting]: isOn } });
      return { msg: isOn ? 'We’ll notify you of this.' : 'We won’t notify you of this any more.' };
    },
  },
  'v2/user/toggle-autoplay': {
    method: 'GET',
    answer(call) {
      const autoplays = booleanOf(call, 'autoplay_on');
      editProfile(call, { autoplays });
      return {
        msg: autoplays ? 'The next episode starts by itself.' : 'Each episode ends the play.',
      };
    },
  },
  'v2/user/add-tip-jar': {
    method: 'POST',
    answer: actionHandler((call) =>
      addTipJar(call, textOf(call, 'service_type'), textOf(call, 'url').trim()),
    ),
  },
  'v2/user/remove-tip-jar': {
    method: 'GET',
    answer: actionHandler((call) => removeTipJar(call, textOf(call, 'service'))),
  },
  'v2/user/toggle-indie': {
    method: 'GET',
    answer(call) {
      setIndie(call, booleanOf(call, 'is_indie'));
      // Read back from the person after the change, so the client gets the stored value and not an
      // echo of what it sent.
      return { is_indie: call.me.isIndie };
    },
  },
  'v2/user/delete-my-account': { method: 'DELETE', answer: actionHandler(deleteAccount) },
} as const satisfies Paths;
