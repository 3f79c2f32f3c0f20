import type { OwnCall } from '../answers/call.ts';
import { refuse } from '../answers/call.ts';
import type { Feed } from '../world/feeds.ts';
import { postsOf } from '../world/feeds.ts';
import type { Post } from '../world/types.ts';
import { findReadableGroup } from './groups.ts';
import { findPerson } from './people.ts';

/** The feeds that can be asked for, which each protocol has its own names for. */
export type FeedKind = Feed['of'] | 'own';

/** Whose feed is meant, where it is that of a person or a group. */
type Named = { personId: number; groupId: number };

function findFeed(call: OwnCall, kind: FeedKind, { personId, groupId }: Named): Feed {
  if (kind === 'own') return { of: 'person', id: call.me.id };
  if (kind === 'person') return { of: kind, id: findPerson(call, personId).id };
  if (kind === 'group') return { of: kind, id: findReadableGroup(call, groupId).id };
  return { of: kind };
}

/** The posts of a feed, if there is one and you may read it. */
export const postsInFeed = (call: OwnCall, kind: FeedKind | undefined, named: Named): Post[] =>
  postsOf(call.world, call.me.id, findFeed(call, kind ?? refuse('There is no such feed.'), named));
