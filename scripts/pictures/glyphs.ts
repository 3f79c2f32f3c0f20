import { readFileSync } from 'node:fs';

/** Our own icons on lucide's 24-unit grid, for those that lucide lacks or draws differently. */
const ownGlyphs: Record<string, string> = {
  headphones:
    '<path d="M3 15v-3a9 9 0 0 1 18 0v3"/><rect x="3" y="14" width="5" height="7" rx="2"/><rect x="16" y="14" width="5" height="7" rx="2"/>',
  linkedin:
    '<rect x="3" y="3" width="18" height="18" rx="4"/><path d="M8 11v5M8 8h.01M12 16v-5M12 13.5a2 2 0 0 1 4 0V16"/>',
  pause:
    '<rect x="6" y="5" width="3" height="14" rx="1"/><rect x="15" y="5" width="3" height="14" rx="1"/>',
  play: '<path d="M7 6.7a1.5 1.5 0 0 1 2.28-1.3l9 5.3a1.5 1.5 0 0 1 0 2.6l-9 5.3A1.5 1.5 0 0 1 7 17.3z"/>',
  wave: '<path d="M2.5 8.5a7 7 0 0 1 4-5M21.5 17.5a7 7 0 0 1-4 4"/><g transform="rotate(-14 12 12) translate(2.2 2.4) scale(.82)"><path d="M18 11V6a2 2 0 0 0-4 0M14 10V4a2 2 0 0 0-4 0v2M10 10.5V6a2 2 0 0 0-4 0v8M18 8a2 2 0 1 1 4 0v6a8 8 0 0 1-8 8h-2c-2.8 0-4.5-.86-5.99-2.34l-3.6-3.6a2 2 0 0 1 2.83-2.82L7 15"/></g>',
};

/** Icons whose outlines are closed but have no "z" command, so they wouldn't be filled. */
const unclosed = new Set(['bell', 'heart', 'message-circle', 'thumbs-up']);

const packages = new URL('../../node_modules/', import.meta.url);

/** The markup inside the `<svg>` element of an installed package's icon. */
const readIcon = (path: string) =>
  readFileSync(new URL(path, packages), 'utf8').replace(
    /^.*?<svg[^>]*>|<title>.*?<\/title>|<\/svg>\s*$/gs,
    '',
  );

/** An icon's markup. Brand icons are solid shapes; all others are strokes. */
export function findGlyph(icon: string): { markup: string; solid: boolean } {
  const brand = icon.match(/^brand\/(.+)/)?.[1];
  if (brand) return { markup: readIcon(`simple-icons/icons/${brand}.svg`), solid: true };

  const markup = ownGlyphs[icon] ?? readIcon(`lucide-static/icons/${icon}.svg`);
  return {
    markup: unclosed.has(icon) ? markup.replace(/ d="[^"]+/g, '$&z') : markup,
    solid: false,
  };
}
