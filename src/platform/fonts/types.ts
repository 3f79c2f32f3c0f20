/** What `require` gives for a font file. */
type FontAsset = number | string;

export type Fonts = {
  /** Resolves once text can be rendered in these fonts. */
  load(assets: Record<string, FontAsset>): Promise<void>;
};
