import type { FeedItem } from '@/state/feed/records';
import type { UserDetails } from '@/state/user/records';
import { followOf, useFollow } from '@/ui_kit/people/useFollow';

const nobody: UserDetails = { user_id: 0 };

/** A post's author and the user's follow status for them, which is updated optimistically. */
export function useAuthor({ user_details }: FeedItem) {
  const person = user_details ?? nobody;
  const { expectedStatus, toggle } = useFollow(followOf(person));
  return {
    person,
    isKnown: person !== nobody,
    status: expectedStatus,
    toggleFollow: toggle,
  };
}

export type Author = ReturnType<typeof useAuthor>;
