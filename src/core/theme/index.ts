import type { TextStyle } from 'react-native';
import { CorValues } from './CorValues';
import { colours } from './colours';
import { fonts, sizes, type WeightName, weights } from './fonts';

export { CorValues, colours };

/** Size, weight and colour by name: "large-semiBold-black"; the size may be a number of points. */
export type TextStyleKey =
  | `${keyof typeof sizes | number}-${WeightName}`
  | `${keyof typeof sizes | number}-${WeightName}-${keyof typeof colours}`;

export const theme = () => ({ sizes, weights, colours, fonts });

const own = <Table extends object>(table: Table, name: string | undefined) =>
  name !== undefined && Object.hasOwn(table, name) ? table[name as keyof Table] : undefined;

const styles = new Map<string, TextStyle>();

/** The text style for a key. Memoised, so the same key returns the same object. */
export function textStyle(key: TextStyleKey): TextStyle {
  const known = styles.get(key);
  if (known) return known;

  const [size, weight, colour] = key.split('-');
  const fontSize = /^\d+(\.\d+)?$/.test(size ?? '') ? Math.trunc(Number(size)) : own(sizes, size);
  const fontWeight = own(weights, weight);
  const color = own(colours, colour);

  const style: TextStyle = {
    ...(fontSize !== undefined && { fontSize }),
    fontFamily: own(fonts, weight) ?? fonts.regular,
    ...(fontWeight && { fontWeight }),
    ...(color && { color }),
  };
  styles.set(key, style);
  return style;
}
