/*
 * Answers the commands for viewing and editing a profile, changing the password, claiming shows
 * and deleting the account. An edit first becomes a partial Person under internal field names,
 * which editProfile then applies. The claim commands change the hosting first and then answer with
 * the caller's current list of shows.
 */
import { findInDirectory, findShow } from '../../acts/library.ts';
import { findPerson } from '../../acts/people.ts';
import {
  checkUsername,
  claimShow,
  deleteAccount,
  editProfile,
  releaseShow,
  uploadedPicture,
} from '../../acts/profiles.ts';
import { notifySettings } from '../../world/notificationKinds.ts';
import { type Person, personTypes } from '../../world/types.ts';
import {
  booleanOf,
  type Commands,
  type Fields,
  numberOf,
  type OwnCall,
  oneOf,
  recordOf,
  textOf,
} from '../call.ts';
import { actionHandler } from '../forms.ts';
import { hostedShows, ownProfileRecord, profileRecord } from '../records/people.ts';

/** The editable profile fields, from wire name to `Person` key. */
const textFields = {
  first_name: 'firstName',
  last_name: 'lastName',
  username: 'username',
  email: 'email',
  country_code: 'countryCode',
  user_bio: 'bio',
  user_website: 'website',
} as const satisfies Record<string, keyof Person>;
/**
 * Kept apart from the text fields because these are read with booleanOf and not trimmed.
 */
const booleanFields = {
  auto_hide: 'hidesListens',
  approve_followers: 'isPrivate',
  autoplay_on: 'autoplays',
} as const satisfies Record<string, keyof Person>;
/**
 * The profile_image field otherwise carries the number of an uploaded picture. This word in its
 * place removes the current one.
 */
const removedPicture = 'delete';

/** Converts the sent profile fields to `Person` fields. Missing and null fields are left out. */
function changesIn({ world, me }: OwnCall, sent: Fields): Partial<Person> {
  // Only undefined and null count as not sent. False and the empty string pass, so a client can
  // turn a setting off or clear its bio.
  const isSent = (name: string) => sent.fields[name] !== undefined && sent.fields[name] !== null;
  // Renames the sent fields and reads their values: a first_name of "Dee" becomes a firstName of
  // "Dee". Names that weren't sent give no key at all, so they can't overwrite anything when the
  // result is spread.
  const chosen = <Key extends string, Value>(
    names: Record<string, Key>,
    read: (sent: Fields, name: string) => Value,
  ) =>
    Object.fromEntries(
      Object.entries(names)
        .filter(([name]) => isSent(name))
        .map(([name, key]) => [key, read(sent, name)]),
    );
  const type = oneOf(sent, 'user_type', personTypes);
  const picture = textOf(sent, 'profile_image');
  // Holds just the settings that were sent. They are laid over the current ones below, as
  // replacing the whole object would lose the others.
  const settings = notifySettings.filter(isSent).map((name) => [name, booleanOf(sent, name)]);
  // The phone number keeps its digits only, so "+1 (212) 555-0199" becomes "12125550199". A
  // picture of null means removal, while a missing key means no change. The notify object is
  // always included, even when no setting was sent.
  return {
    ...chosen(textFields, (fields, name) => textOf(fields, name).trim()),
    ...chosen(booleanFields, booleanOf),
    ...(type && { type }),
    ...(isSent('phone_number') && { phone: textOf(sent, 'phone_number').replace(/\D/g, '') }),
    ...(picture !== '' && {
      picture: picture === removedPicture ? null : uploadedPicture(world, Number(picture)),
    }),
    notify: { ...me.notify, ...Object.fromEntries(settings) },
  };
}

const claimed = ({ world, me }: OwnCall) => ({ claiming_podcasts: hostedShows(world, me) });

/**
 * This service sends no verification email, so both ways of claiming a show succeed immediately.
 */
function claim(call: OwnCall) {
  // A show can be named by its own id or by its directory id. Both are handed to findShow, since
  // clients may send just one of them.
  const directoryId = numberOf(call, 'itunes_id');
  claimShow(call, findShow(call.world, numberOf(call, 'podcast_id'), directoryId));
  return claimed(call);
}

/** Refuses a username that is invalid or taken. */
const checkSentUsername = actionHandler((call) =>
  checkUsername(call.world, textOf(call, 'username').trim(), call.me.id),
);

export const profileCommands = {
  get_user_profile_info(call) {
    const { world, me } = call;
    const person = findPerson(call, numberOf(call, 'user_id'));
    // Compares the objects themselves. Only the caller gets the record with the private view of
    // the profile.
    const isYou = person === me;
    return {
      message_id: 18,
      user_profile: isYou ? ownProfileRecord(world, me) : profileRecord(world, me.id, person),
    };
  },
  update_user_profile: actionHandler((call) =>
    editProfile(call, changesIn(call, recordOf(call, 'data'))),
  ),
  /** Without `new_password`, only checks the old password. */
  change_user_password(call) {
    const data = recordOf(call, 'data');
    // Decided before the password is replaced, so the reply tells whether the old one was right at
    // the time of the request.
    const isRight = textOf(data, 'old_password') === call.me.password;
    const wanted = textOf(data, 'new_password');
    // An empty new password is treated like a missing one: nothing changes, and the reply is just
    // the result of the check.
    if (isRight && wanted !== '') call.me.password = wanted;
    return { change_password_response: isRight };
  },
  check_username_unique: checkSentUsername,
  check_username_valid: checkSentUsername,
  delete_logged_in_user_account: actionHandler(deleteAccount),

  get_hosting_podcasts_list: claimed,
  claim_podcast_without_verification: claim,
  send_verify_podcast_email: claim,
  get_podcast_verify_email(call) {
    const { title } = findInDirectory(call.world, numberOf(call, 'itunes_id'));
    // Derived from the title by dropping everything but letters a to z and digits, so "Signal
    // Daily" gives "signaldaily" as the domain name.
    return { email: `hello@${title.toLowerCase().replace(/[^a-z0-9]/g, '')}.example` };
  },
  delete_claimed_podcast(call) {
    // Has to come before the list is built, or the reply would still contain the released show.
    releaseShow(call, numberOf(call, 'podcast_id'));
    return claimed(call);
  },
} as const satisfies Commands;
