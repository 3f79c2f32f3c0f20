/** What the server makes of an item that is to be shared outside the app. */
export interface ShareLink {
  branch_url?: string;
  /** A JPEG picture of the item, Base64 without a prefix. */
  image_base64?: string;
}
