import { ownChanges } from '@/core/requests/ownChanges';

/** Keeps a page of posts that was in flight from undoing the user's change to a post. */
export const { sendOwnChange, loadKeepingOwnChanges } = ownChanges();
