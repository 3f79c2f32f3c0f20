export type PickedImage = { path: string; mime: string };

export type ImagePicker = {
  /**
   * Resolves to the image, cropped to this size in pixels, or null if the user cancels. Rejects on
   * failure.
   */
  pick(options: {
    fromCamera: boolean;
    width: number;
    height: number;
  }): Promise<PickedImage | null>;
};
