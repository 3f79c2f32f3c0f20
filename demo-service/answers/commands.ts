/**
 * The websocket commands of the service.
 *
 * To answer one more, add it to the table of its family (a file in `commands/`):
 *
 *     get_people_following_you: ({ world, me }) => ({ user_ids: followersToFollow(world, me) }),
 *
 * An answer returns the message to send, with its `message_id` when the client knows the kind; the
 * `request_id` is added here. It refuses with `refuse('Why')`, and lets others know with
 * `tell(personId, message)`. `call.ts` reads the fields, `forms.ts` has the pages and the other usual
 * forms of an answer, `records/` what is in them. A new family goes into the list below.
 */

import { entryOf } from '../collections.ts';
import { type Commands, gather, type Message, type OwnCall, Refusal, refuse } from './call.ts';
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

const commands: Commands = gather<Commands[string]>(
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
/** Why a command failed. -1 is for a refused join alone: it signs the client out. */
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
