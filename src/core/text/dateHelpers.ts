/** A date string from the server, or milliseconds since 1970. */
export type Moment = string | number;

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

/** ISO 8601 with "T" or a blank before the time: the date, the time, and the time zone if any. */
const dateForm =
  /^(\d{4}-(?:0[1-9]|1[0-2])-(?:0[1-9]|[12]\d|3[01]))(?:[T ](\d\d:\d\d(?::\d\d)?)(?:\.\d+)? ?(Z|[+-]\d\d:?\d\d)?)?$/;

/**
 * A string without a time zone, even a date-only one, is read as local time, which keeps the day
 * that is written; `momentOf` reads it as UTC. JavaScript engines disagree about strings in another
 * form, which therefore give an invalid date.
 */
function dateOf(moment: Moment, missingZone: '' | 'Z' = ''): Date {
  if (typeof moment === 'number') return new Date(moment);
  const [, date, time = '00:00', zone = missingZone] = moment.match(dateForm) ?? [];
  const isoZone = zone.replace(/(\d\d)(\d\d)$/, '$1:$2');
  return new Date(date ? `${date}T${time}${isoZone}` : Number.NaN);
}

/**
 * For ages, and for the day on which something happened in the app. The server can't know the
 * phone's zone, so a time without one is in UTC.
 */
export const momentOf = (moment: Moment) => dateOf(moment, 'Z');

// Ages count the boundaries between two moments, not the time that has passed: 23:30 yesterday is one
// day before 00:10 today. Calendar days are counted as dates, since a local day may have 23 hours.
const minutes = (date: Date) => Math.floor(date.getTime() / minute);
const hours = (date: Date) => (minutes(date) - date.getMinutes()) / 60;
const days = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / day;

const countAgo =
  (count: (date: Date) => number) =>
  (moment: Moment, now: Moment = Date.now()) =>
    Math.round(count(momentOf(now)) - count(momentOf(moment)));

export const getMinutesAgo = countAgo(minutes);
export const getHoursAgo = countAgo(hours);
export const getDaysAgo = countAgo(days);

const months = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

const formatter =
  (dayText: (date: Date) => string, yearText: (year: number) => string) =>
  (moment: Moment, withYear = false) => {
    const date = dateOf(moment);
    if (Number.isNaN(date.getTime())) return '';
    return withYear ? dayText(date) + yearText(date.getFullYear()) : dayText(date);
  };

const inFigures = (date: Date) => `${date.getMonth() + 1}/${date.getDate()}`;

/** "Mar 5" or "Mar 5, 2021" */
export const formatTimestamp = formatter(
  (date) => `${months[date.getMonth()]} ${date.getDate()}`,
  (year) => `, ${year}`,
);

/** "3/5" or "3/5/2021" */
export const formatTimestampToNumberFormat = formatter(inFigures, (year) => `/${year}`);

/** "3/5" or "3/5/21" */
export const formatTimestampToNumberFormatShort = formatter(
  inFigures,
  (year) => `/${String(year).slice(-2)}`,
);

/** The format of an age: the first row whose limit the age doesn't exceed applies. */
const ages: [limit: number, text: (moment: number, short: boolean) => string][] = [
  [minute, () => 'Just Now'],
  [hour, (moment) => `${getMinutesAgo(moment)}m`],
  [day, (moment) => `${getHoursAgo(moment)}h`],
  [7 * day - 1, (moment) => `${getDaysAgo(moment)}d`],
  [14 * day, (_, short) => (short ? '1w' : '1 week ago')],
  [Number.POSITIVE_INFINITY, (moment) => formatTimestamp(moment)],
];

/**
 * A relative time such as "5m" or "3d"; undefined for an invalid date. A moment that lies ahead,
 * because the phone's clock is slow, is "Just Now".
 */
export function convertDateToHowLongAgoString(moment: Moment, short = false): string | undefined {
  const time = momentOf(moment).getTime();
  const age = Date.now() - time;
  return ages.find(([limit]) => age <= limit)?.[1](time, short);
}

/** Month names as publication dates spell them. */
const publicationMonths = 'Jan Feb Mar April May Jun July Aug Sep Oct Nov Dec'.split(' ');

/** "April 9, 2021", from a string that begins with the date. No time zone conversion is applied. */
export function convertDateToWordFormat(dateText: string): string {
  const [, year, month, date] = dateText.match(/^(\d+)-(\d+)-0?(\d\d?)/) ?? [];
  const word = publicationMonths[Number(month) - 1];
  return word ? `${word} ${date}, ${year}` : '';
}

/** Begins with a space, to follow a count: "12 Episodes" and " 2 hr 3 min". */
export function getDurationStringFromSeconds(seconds = 0): string {
  const fullMinutes = Math.trunc(seconds / 60);
  const fullHours = Math.trunc(fullMinutes / 60);
  if (fullMinutes === 0) return ` ${seconds}sec`;
  if (fullHours === 0) return ` ${fullMinutes} min ${Math.trunc(seconds % 60)} sec`;
  return ` ${fullHours} hr ${fullMinutes % 60} min`;
}
