import type { Group } from '../../world/types.ts';
import type { Call } from '../call.ts';
import { pictureAddress } from '../records.ts';

const facesShown = 3;

/** As much of a group as those see who haven't signed in. */
export const simplifiedGroup = (call: Call, group: Group) => ({
  group_id: group.id,
  name: group.name,
  group_photo: pictureAddress(call, group.picture),
  is_group_private: group.isPrivate,
  member_count: group.members.length,
  member_pictures: group.members
    .slice(0, facesShown)
    .map(({ personId }) => pictureAddress(call, call.world.people.get(personId)?.picture ?? null)),
});
