import * as shape from '@/core/records/shapes';

/** What the server makes of an item that is to be shared outside the app. */
export const shareLink = shape.partial({
  branch_url: shape.text,
  /** A JPEG picture of the item, Base64 without a prefix. */
  image_base64: shape.text,
});
export type ShareLink = shape.Read<typeof shareLink>;
