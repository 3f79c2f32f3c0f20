import { dispatch } from '@/core/store';
import { getNewlyCreatedGroups } from '@/state/discovery/SearchActionCreators';
import type { GroupDetails } from '@/state/groups/records';

/** Characters of a group's texts. */
export const longest = { name: 30, description: 3000, rules: 12_000 };

/** What a field says that must not be blank. */
export const missing = {
  name: 'Please name your group',
  description: 'Please give your group a description',
};

/** The Search tab lists them, and one has come or gone. */
export const reloadNewGroups = () => void dispatch(getNewlyCreatedGroups(100));

/** The gate of a private group: behind it lie its posts and its people. */
export const isClosed = (group: GroupDetails) => group.is_group_private && !group.is_user_member;

export const groupFailure = 'The group could not be loaded.';
export const membersFailure = 'The members could not be loaded.';
