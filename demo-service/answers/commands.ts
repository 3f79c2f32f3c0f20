/**
 * The service's websocket commands.
 *
 * To add one, put a handler into the table of its area (a file in `commands/`):
 *
 *     get_people_following_you: ({ world, me }) => ({ user_ids: followersToFollow(world, me) }),
 *
 * A handler returns the response, with a `message_id` if the client dispatches on one; `sockets.ts`
 * adds the `request_id`. It rejects with `refuse('Why')`, and pushes to other clients with
 * `sendTo(personId, message)`. `call.ts` has the field readers, `forms.ts` paging and other common
 * responses, and `records/` the serializers. A new table goes into the list below.
 */

import { entryOf } from '../collections.ts';
import { type Commands, type Message, mergeTables, type OwnCall, Refusal, refuse } from './call.ts';
import { catalogueCommands } from './commands/catalogue.ts';
import { commentCommands } from './commands/comments.ts';
import { discoveryCommands } from './commands/discovery.ts';
import { feedCommands } from './commands/feed.ts';
import { friendFindingCommands } from './commands/friendFinding.ts';
import { libraryCommands } from './commands/library.ts';
import { notificationCommands } from './commands/notifications.ts';
import { peopleCommands } from './commands/people.ts';
import { playlistCommands } from './commands/playlists.ts';
import { profileCommands } from './commands/profile.ts';

const commands: Commands = mergeTables<Commands[string]>(
  catalogueCommands,
  commentCommands,
  discoveryCommands,
  feedCommands,
  friendFindingCommands,
  libraryCommands,
  notificationCommands,
  peopleCommands,
  playlistCommands,
  profileCommands,
);

export const errorMessageId = 0;
/**
 * The `error_code` of a failed command. Never -1, which rejects a join and signs the client out.
 */
const errorCodes = { refused: 1, broken: 2 } as const;

export function answerCommand(name: string, call: OwnCall): Message {
  try {
    const answer = entryOf(commands, name);
    return answer?.(call) ?? refuse(`There is no command "${name}".`);
  } catch (failure) {
    return errorMessage(failure);
  }
}

export function errorMessage(failure: unknown): Message {
  const isRefusal = failure instanceof Refusal;
  if (!isRefusal) console.error(failure);
  return {
    message_id: errorMessageId,
    error_code: isRefusal ? errorCodes.refused : errorCodes.broken,
    success: false,
    comments: isRefusal ? failure.message : 'Something went wrong here.',
  };
}
