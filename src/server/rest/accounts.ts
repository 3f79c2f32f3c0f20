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

const run = (call: APICall<AccountReply>) => connectToAPI({ answer, ...call });

/** Shows an error on failure, unless the request was never sent (as when offline). */
async function runAndReport(call: APICall<AccountReply>): Promise<APIReply<AccountReply>> {
  const reply = await run(call);
  if (!reply.ok && reply.why !== 'unsent') showDefaultError(call.path);
  return reply;
}

/** `success` means that the email address is not in use yet. */
export const checkUserExists = (email: string) =>
  runAndReport({ path: 'check-user-exists', fields: { username: email }, answer: verdict });

/** `success` means that the username is taken by someone other than the signed-in user. */
export const checkUsernameExists = (username: string) =>
  run({
    path: 'check-username-exists',
    fields: { user_id: getLoggedInUserId(), username },
    answer: verdict,
  });

export const createNewUser = (
  email: string,
  password: string,
  username: string,
  first_name: string,
  last_name: string,
  user_type: keyof typeof userTypes,
) =>
  run({
    path: 'create-new-user',
    fields: { email, password, username, first_name, last_name, user_type },
  });

/** `success` means that the address has an account and the email was sent. */
export const sendResetPasswordEmail = (email: string) =>
  runAndReport({ path: 'reset-password', fields: { email }, answer: verdict });

// Not used by the app yet.

export const sendWelcomeEmail = () =>
  run({ path: 'send-welcome-email', authorised: true, offlineAlert: false });
