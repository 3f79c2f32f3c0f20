import type { GroupDetails } from '@/state/groups/records';

/** A group out of any list: each tells some of what the group's own page knows. */
export type ListedGroup = Partial<GroupDetails> & { group_id: number };
