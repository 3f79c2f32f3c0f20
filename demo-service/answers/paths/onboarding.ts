/*
 * Serves the first choices of a new user: picking interests, then taking up shows and groups. The
 * interests are stored on the caller, where the show suggestions read them, so they must be sent
 * before the suggestions can be narrowed; the group suggestions don't depend on them.
 */
import { findGroup, isMember, joinGroup } from '../../acts/groups.ts';
import { interests } from '../../world/categories.ts';
import { topShows } from '../../world/picks.ts';
import { idsOf, listOf, numberOf, type Paths } from '../call.ts';
import { actionHandler, pageOf } from '../forms.ts';
import { simplifiedGroup } from '../records/groups.ts';
import { listedShow } from '../records/shows.ts';

export const onboardingPaths = {
  'v2/user/select-user-interests': {
    method: 'POST',
    answer: actionHandler((call) => {
      const chosen = listOf(call, 'user_interest_tags');
      // Filtering the known interests, not the sent tags, drops unknown and repeated tags and
      // keeps a fixed order. An empty choice clears what was stored.
      call.me.interests = interests.filter((interest) => chosen.includes(interest));
    }),
  },
  /** Most popular first; from all categories if the caller chose no interests. */
  'v2/podcast/get-podcasts-based-on-interests': {
    method: 'GET',
    answer(call) {
      const wanted: string[] = call.me.interests;
      const suggested = topShows(call.world, 'month').filter(
        ({ category }) => wanted.length === 0 || wanted.includes(category),
      );
      return pageOf(call, suggested).map((show) => listedShow(call, show));
    },
  },
  /** Groups have no category, so this lists the public groups not joined yet, largest first. */
  'v2/groups/get-groups-based-on-interests': {
    method: 'GET',
    answer(call) {
      // Groups of equal size keep their order in the map, because the sort is stable, so pages fit
      // together from call to call.
      const suggested = [...call.world.groups.values()]
        .filter((group) => !group.isPrivate && !isMember(call, group))
        .sort((a, b) => b.members.length - a.members.length);
      return pageOf(call, suggested).map((group) => simplifiedGroup(call, group));
    },
  },
  'v2/groups/join-multiple-groups': {
    method: 'POST',
    answer: actionHandler((call) => {
      // All ids are looked up before the first join, so a lookup that throws leaves no group
      // joined.
      const groups = idsOf(call, 'group_ids').map((id) => findGroup(call.world, id));
      for (const { id } of groups) joinGroup(call, id);
    }),
  },
  'v2/groups/simplified-details': {
    method: 'GET',
    open: true,
    answer: (call) => simplifiedGroup(call, findGroup(call.world, numberOf(call, 'groupId'))),
  },
} as const satisfies Paths;
