const units = [
  [1e12, 'T'],
  [1e9, 'B'],
  [1e6, 'M'],
  [1e3, 'K'],
] as const;

/** "999", "1.5K", "12.35M". Rounding up doesn't change the suffix: 999,995 is "1000K". */
export function abbreviateNumber(number: number): string {
  const [unit, suffix] = units.find(([least]) => Math.abs(number) >= least) ?? [];
  return unit ? `${Math.round((number / unit) * 100) / 100}${suffix}` : String(number);
}
