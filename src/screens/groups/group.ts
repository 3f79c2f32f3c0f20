import { dispatch } from '@/core/store';
import { getNewlyCreatedGroups } from '@/state/discovery/SearchActionCreators';
import type { GroupDetails } from '@/state/groups/records';

/** The maximum lengths of a group's text fields, in characters. */
export const maxLengths = { name: 30, description: 3000, rules: 12_000 };

/** The error messages for required fields that are blank. */
export const missing = {
  name: 'Please name your group',
  description: 'Please give your group a description',
};

/** Refreshes the Search tab's "Newly created groups" after a group is created or deleted. */
export const reloadNewGroups = () => void dispatch(getNewlyCreatedGroups(100));

/** Whether the group's posts and members are hidden from the user. */
export const isLockedOut = (group: GroupDetails) => group.is_group_private && !group.is_user_member;

export const groupFailure = 'The group could not be loaded.';
export const membersFailure = 'The members could not be loaded.';
