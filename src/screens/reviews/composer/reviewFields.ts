import type { ReviewDraft } from '@/core/navigation/params';

export type ReviewFields = ReviewDraft['fields'];

/** A review needs a rating or a text, not both. */
export const canBePosted = ({ rating, review }: ReviewFields) =>
  review.trim() !== '' || rating !== 0;
