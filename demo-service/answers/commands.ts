/**
 * The websocket commands of the service.
 *
 * To answer one more, add it to the table of its family (a file beside this one):
 *
 *     reset_badge_count({ me }) {
 *       me.badgeCount = 0;
 *       return { success: true };
 *     },
 *
 * An answer returns the message to send, with its `message_id` when the client knows the kind; the
 * `request_id` is added here. It refuses with `refuse('Why')`, and lets others know with
 * `tell(personId, message)`. `call.ts` reads lists, pages and the like out of the fields, `records.ts`
 * writes dates and picture addresses. A new family goes into the list below.
 */

import { type Commands, gather, type Message, type OwnCall, Refusal, refuse } from './call.ts';
import { catalogueCommands } from './catalogue.ts';
import { commentCommands } from './comments.ts';
import { feedCommands } from './feed.ts';
import { libraryCommands } from './library.ts';
import { notificationCommands } from './notifications.ts';
import { peopleCommands } from './people.ts';
import { playlistCommands } from './playlists.ts';
import { profileCommands } from './profile.ts';

const commands: Commands = gather<Commands[string]>(
  catalogueCommands,
  commentCommands,
  feedCommands,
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
    const answer = Object.hasOwn(commands, name) ? commands[name] : undefined;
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
