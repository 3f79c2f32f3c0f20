import { ownChanges } from '@/core/requests/ownChanges';

/** What the user does to a post outlasts the pages of posts that are under way. */
export const { sendOwnChange, loadBesideOwnChanges } = ownChanges();
