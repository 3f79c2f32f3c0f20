import type { OwnCall } from '../answers/call.ts';
import { refuse } from '../answers/call.ts';
import type { Feed } from '../world/feeds.ts';
import { postsOf } from '../world/feeds.ts';
import type { Post } from '../world/types.ts';
import { findReadableGroup } from './groups.ts';
import { findPerson } from './people.ts';

/**
 * The feeds that clients can request. REST and the websocket each have their own names for them.
 */
export type FeedKind = Feed['of'] | 'own';

/** The ids from the request, of which a person's feed and a group's feed each use one. */
type Named = { personId: number; groupId: number };

function findFeed(call: OwnCall, kind: FeedKind, { personId, groupId }: Named): Feed {
  if (kind === 'own') return { of: 'person', id: call.me.id };
  if (kind === 'person') return { of: kind, id: findPerson(call, personId).id };
  if (kind === 'group') return { of: kind, id: findReadableGroup(call, groupId).id };
  return { of: kind };
}

/** A feed's posts. Refuses an unknown feed, or one that the caller may not read. */
export const postsInFeed = (call: OwnCall, kind: FeedKind | undefined, named: Named): Post[] =>
  postsOf(call.world, call.me.id, findFeed(call, kind ?? refuse('There is no such feed.'), named));
