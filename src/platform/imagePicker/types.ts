export type PickedImage = { path: string; mime: string };

export type ImagePicker = {
  /** The picture, cropped to the given size in pixels; null when the user chose none. Rejects on a failure. */
  pick(options: {
    fromCamera: boolean;
    width: number;
    height: number;
  }): Promise<PickedImage | null>;
};
