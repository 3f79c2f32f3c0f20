import * as shape from '@/core/records/shapes';

/** The link and image that the server creates for sharing an item outside the app. */
export const shareLink = shape.partial({
  branch_url: shape.text,
  /** A JPEG image of the item, as Base64 without a data URL prefix. */
  image_base64: shape.text,
});
export type ShareLink = shape.Read<typeof shareLink>;
