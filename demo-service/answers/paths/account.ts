/*
 * Signs people in and out, creates accounts and stores uploaded pictures. Signing in puts a
 * session into `world.sessions` under a new token; extending and deleting work on that same entry,
 * and its `personId` ties it to one person. Paths needed before anyone is signed in are `open`,
 * and the others receive the caller as `me`. Sign-up runs all its checks before it adds a person
 * to the world.
 */
import { randomBytes } from 'node:crypto';
import { byEmail, byUsername, checkEmail, checkUsername, isEmail } from '../../acts/profiles.ts';
import { makePerson } from '../../world/people.ts';
import { day, second } from '../../world/time.ts';
import { personTypes } from '../../world/types.ts';
import { newId } from '../../world/world.ts';
import type { OwnCall } from '../call.ts';
import { type Call, fileOf, numberOf, type Paths, refuse, textOf } from '../call.ts';
import { done } from '../forms.ts';
import { ownProfileRecord } from '../records/people.ts';
import { storePicture } from '../uploads.ts';

/**
 * In seconds, since the client gets this number as `expires_in`.
 */
const firstLifeInSeconds = 3600;
const extendedLifeInDays = 30;

/**
 * 24 random bytes, written as 48 hexadecimal digits.
 */
const newToken = () => randomBytes(24).toString('hex');

/** A typed field, trimmed because keyboards add spaces. */
const typed = (call: Call, name: string) => textOf(call, name).trim();

/** The session of the sent `access_token`. Refuses another person's token. */
function ownSession(call: OwnCall) {
  const session = call.world.sessions.get(textOf(call, 'access_token'));
  // For an unknown token `session` is undefined, so the comparison fails and it gets the same
  // refusal as another person's token.
  return session?.personId === call.me.id ? session : refuse('This token isn’t yours.');
}

export const accountPaths = {
  'o/token': {
    method: 'POST',
    open: true,
    answer(call) {
      const person = byEmail(call.world, typed(call, 'username'));
      // The username is trimmed but the password isn't, because spaces can be part of it. An
      // unknown address and a wrong password get the same message.
      if (!person || person.password !== call.fields.password) {
        refuse('Wrong username or password.', 400);
      }
      const accessToken = newToken();
      // `expiresAt` is a moment in milliseconds, as `Date.now()` counts, so the life in seconds is
      // multiplied by `second`.
      call.world.sessions.set(accessToken, {
        personId: person.id,
        expiresAt: Date.now() + firstLifeInSeconds * second,
      });
      return {
        access_token: accessToken,
        refresh_token: newToken(),
        expires_in: firstLifeInSeconds,
        token_type: 'Bearer',
        scope: 'read',
      };
    },
  },
  'extend-access-token': {
    method: 'POST',
    answer(call) {
      // Changes the stored session in place. The 30 days count from now and aren't added to the
      // remaining time, so extending twice in a row gains next to nothing.
      ownSession(call).expiresAt = Date.now() + extendedLifeInDays * day;
      return { success: true, extend_time_in_days: extendedLifeInDays };
    },
  },
  'delete-access-token': {
    method: 'POST',
    open: true,
    // `delete` tells whether the token had a session, so signing out a second time answers
    // `success: false`.
    answer: (call) => ({ success: call.world.sessions.delete(textOf(call, 'access_token')) }),
  },
  'downnload-user-data': {
    method: 'GET',
    answer: ({ world, me }) => ({
      success: true,
      user: { id: me.id, username: me.email },
      user_profile: ownProfileRecord(world, me),
    }),
  },
  'check-user-access': { method: 'GET', answer: () => done },
  /** This service sends no push notifications, so it doesn't store the device. */
  'register-push-device-id': {
    method: 'POST',
    answer: (call) => (textOf(call, 'device_id') ? done : refuse('Which device?', 400)),
  },
  'send-welcome-email': { method: 'POST', answer: () => done },
  /** Despite the name, `success` means that the email address is valid and still free. */
  'check-user-exists': {
    method: 'POST',
    open: true,
    answer(call) {
      const email = typed(call, 'username');
      // An address that isn't valid gives false just like a taken one; the client can't tell the
      // two apart.
      return { success: isEmail(email) && !byEmail(call.world, email) };
    },
  },
  /** `success` means that another account has the username. */
  'check-username-exists': {
    method: 'POST',
    open: true,
    answer(call) {
      const holder = byUsername(call.world, typed(call, 'username'));
      // A person who edits their profile sends `user_id`, so their own present name doesn't count
      // as taken. Without it the number is NaN, which differs from every id, so any holder counts.
      return { success: holder !== undefined && holder.id !== numberOf(call, 'user_id') };
    },
  },
  'create-new-user': {
    method: 'POST',
    open: true,
    answer(call) {
      const { world } = call;
      const email = typed(call, 'email');
      const username = typed(call, 'username');
      const firstName = typed(call, 'first_name');
      const lastName = typed(call, 'last_name');
      // Not trimmed, so that it equals what the person types when signing in, where the password
      // is compared as sent.
      const password = String(call.fields.password ?? '');
      // The checks refuse by throwing, so a failed one leaves the world unchanged. Nothing is
      // awaited between them and `people.set`, so two requests at once can't both take the same
      // name.
      checkEmail(world, email);
      checkUsername(world, username);
      if (!password) refuse('Please choose a password.');
      // Looks the sent type up in the list instead of casting it, which gives it the proper type
      // and refuses anything else.
      const type =
        personTypes.find((one) => one === typed(call, 'user_type')) ?? refuse('Who are you?');

      const id = newId(world);
      const joinedAt = Date.now();
      world.people.set(
        id,
        makePerson({ id, username, firstName, lastName, email, password, type, joinedAt }),
      );
      return done;
    },
  },
  'reset-password': {
    method: 'POST',
    open: true,
    answer: (call) =>
      byEmail(call.world, typed(call, 'email'))
        ? done
        : refuse('There is no account with this email address.'),
  },
  'save-user-file': {
    method: 'POST',
    async answer(call) {
      // Storing is asynchronous. A refusal rejects this promise, and `answerPath` awaits it and
      // turns it into the error response.
      const { id, path } = await storePicture(
        call.world,
        textOf(call, 'folder_name'),
        fileOf(call, 'user_file'),
      );
      return { success: true, user_file: { id, file_url: path } };
    },
  },
} as const satisfies Paths;
