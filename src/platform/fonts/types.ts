/** What `require` gives for a font file. */
type FontAsset = number | string;

export type Fonts = {
  load(assets: Record<string, FontAsset>): Promise<void>;
};
