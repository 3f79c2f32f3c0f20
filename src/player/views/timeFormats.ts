import { counted } from '@/ui_kit/format/counted';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Formats seconds as 0:07, 12:30 or 1:02:05. */
export function playerTime(time: number): string {
  const whole = Math.max(0, Math.floor(time));
  const hours = Math.floor(whole / 3600);
  const minutes = Math.floor(whole / 60) % 60;
  const seconds = twoDigits(whole % 60);
  return hours > 0 ? `${hours}:${twoDigits(minutes)}:${seconds}` : `${minutes}:${seconds}`;
}

/** Formats the sleep timer's seconds as 30 : 00 or 1 : 05. */
export const timerTime = (seconds: number): string =>
  `${Math.floor(seconds / 60)} : ${twoDigits(seconds % 60)}`;

/** Spells out a duration for screen readers, which would read 12:30 as a time of day. */
export function spokenTime(time: number): string {
  const whole = Math.max(0, Math.floor(time));
  const parts = [
    [Math.floor(whole / 3600), 'hour'],
    [Math.floor(whole / 60) % 60, 'minute'],
    [whole % 60, 'second'],
  ] as const;
  const spoken = parts.flatMap(([count, unit]) => (count > 0 ? [counted(count, unit)] : []));
  return spoken.join(' ') || '0 seconds';
}
