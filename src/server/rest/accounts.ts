import type { userTypes } from '@/core/constants/server';
import { showDefaultError } from '@/core/dialogs/alerts';
import { either, flag, type Read, record, text } from '@/core/records/shapes';
import { getLoggedInUserId } from '@/core/store/session';
import { type APICall, type APIReply, connectToAPI } from './connectToAPI';

/** What `success` means is each operation's own; `comments` is a text for the user about a refusal. */
const answer = either(
  record({ success: flag }, { comments: text }),
  record({ comments: text }, { success: flag }),
);

type AccountReply = Read<typeof answer>;

/** Gets false when there is no reply to read. */
type Callback = (reply: AccountReply | false) => void;

/** The reply goes to the callback, and to whoever awaits it. */
async function run(call: APICall, callback?: Callback): Promise<APIReply<AccountReply>> {
  const reply = await connectToAPI({ ...call, answer });
  callback?.(reply.ok ? reply.body : false);
  return reply;
}

/** For what a user waits for: a failure says so. That the device is offline is said already. */
async function runAndTell(call: APICall, callback?: Callback): Promise<APIReply<AccountReply>> {
  const reply = await run(call, callback);
  if (!reply.ok && reply.why !== 'unsent') showDefaultError(call.path);
  return reply;
}

/** `success`: nobody uses the address yet. */
export const checkUserExists = (email: string, callback?: Callback) =>
  runAndTell({ path: 'check-user-exists', fields: { username: email } }, callback);

/** `success`: the name is taken, by somebody else than the signed-in user. */
export const checkUsernameExists = (username: string, callback?: Callback) =>
  run(
    { path: 'check-username-exists', fields: { user_id: getLoggedInUserId(), username } },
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

/** `success`: the address has an account, and the instructions are on their way. */
export const sendResetPasswordEmail = (email: string, callback?: Callback) =>
  runAndTell({ path: 'reset-password', fields: { email } }, callback);

export const sendWelcomeEmail = (callback?: Callback) =>
  run({ path: 'send-welcome-email', authorised: true, offlineAlert: false }, callback);
