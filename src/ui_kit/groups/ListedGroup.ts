import type { GroupDetails } from '@/state/groups/records';

/** A group from any list response; each has a different subset of the group's details. */
export type ListedGroup = Partial<GroupDetails> & { group_id: number };
