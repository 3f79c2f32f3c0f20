import type { ReviewDraft } from '@/core/navigation/params';

export type ReviewFields = ReviewDraft['fields'];

/** Stars alone will do, and so will a text. */
export const canBePosted = ({ rating, review }: ReviewFields) =>
  review.trim() !== '' || rating !== 0;
