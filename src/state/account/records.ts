import * as shape from '@/core/records/shapes';
import { listedShow } from '../catalogue/records';
import { groupMembership } from '../groups/records';

/** The group that an invitation link shows. */
export const invitationGroup = groupMembership;
export type InvitationGroup = shape.Read<typeof invitationGroup>;

/** The details of a person that are visible without an account. */
export const simplifiedUser = shape.record(
  { user_id: shape.number },
  {
    /** The display name. */
    user_real_name: shape.text,
    user_image: shape.text,
  },
);
export type SimplifiedUser = shape.Read<typeof simplifiedUser>;

// Not used by the app yet.

export const suggestedShow = listedShow;
export type SuggestedShow = shape.Read<typeof suggestedShow>;

export const suggestedGroup = shape.record(
  { group_id: shape.number },
  { name: shape.text, group_photo: shape.text },
);
export type SuggestedGroup = shape.Read<typeof suggestedGroup>;
