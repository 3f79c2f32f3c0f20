import type { userTypes } from '@/core/constants/server';
import { showDefaultError } from '@/core/dialogs/alerts';
import { either, flag, orElse, type Read, record, text } from '@/core/records/shapes';
import { getLoggedInUserId } from '@/core/store/session';
import { type APICall, type APIReply, connectToAPI } from './connectToAPI';

/** `comments` is an error message for the user. */
const answer = either(
  record({ success: flag }, { comments: text }),
  record({ comments: text }, { success: flag }),
);

/** For a question. What `success` means depends on the endpoint; a missing one is false. */
const verdict = record({ success: orElse(flag, false) }, { comments: text });

type AccountReply = Read<typeof answer>;

/** Receives false if the request failed. */
type Callback = (reply: AccountReply | false) => void;

/** Passes the response to the callback and also returns it. */
async function run(
  call: APICall<AccountReply>,
  callback?: Callback,
): Promise<APIReply<AccountReply>> {
  const reply = await connectToAPI({ answer, ...call });
  callback?.(reply.ok ? reply.body : false);
  return reply;
}

/**
 * Like `run`, but shows an error on failure, unless the request was never sent (as when offline).
 */
async function runAndReport(
  call: APICall<AccountReply>,
  callback?: Callback,
): Promise<APIReply<AccountReply>> {
  const reply = await run(call, callback);
  if (!reply.ok && reply.why !== 'unsent') showDefaultError(call.path);
  return reply;
}

/** `success` means that the email address is not in use yet. */
export const checkUserExists = (email: string, callback?: Callback) =>
  runAndReport(
    { path: 'check-user-exists', fields: { username: email }, answer: verdict },
    callback,
  );

/** `success` means that the username is taken by someone other than the signed-in user. */
export const checkUsernameExists = (username: string, callback?: Callback) =>
  run(
    {
      path: 'check-username-exists',
      fields: { user_id: getLoggedInUserId(), username },
      answer: verdict,
    },
    callback,
  );

export const createNewUser = (
  email: string,
  password: string,
  username: string,
  first_name: string,
  last_name: string,
  user_type: keyof typeof userTypes,
  callback?: Callback,
) =>
  run(
    {
      path: 'create-new-user',
      fields: { email, password, username, first_name, last_name, user_type },
    },
    callback,
  );

/** `success` means that the address has an account and the email was sent. */
export const sendResetPasswordEmail = (email: string, callback?: Callback) =>
  runAndReport({ path: 'reset-password', fields: { email }, answer: verdict }, callback);

// Not used by the app yet.

export const sendWelcomeEmail = (callback?: Callback) =>
  run({ path: 'send-welcome-email', authorised: true, offlineAlert: false }, callback);
