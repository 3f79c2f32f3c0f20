import { execFileSync } from 'node:child_process';
import { pathToFileURL } from 'node:url';
import {
  convertDateToHowLongAgoString,
  convertDateToWordFormat,
  formatTimestamp,
  formatTimestampToNumberFormat,
  formatTimestampToNumberFormatShort,
  getDurationStringFromSeconds,
} from './dateHelpers';

const minute = 60_000;
const day = 24 * 60 * minute;
const now = Date.UTC(2021, 2, 20, 10, 2);

const fiveMinutesAgo = new Date(now - 5 * minute).toISOString();

beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

test.each([
  [now - minute, 'Just Now'],
  [now - minute - 1000, '2m'],
  [now - 60 * minute, '60m'],
  [now - day, '24h'],
  [now - 7 * day + 1, '7d'],
  [now - 7 * day, '1 week ago'],
  [now - 14 * day, '1 week ago'],
  [now - 15 * day, 'Mar 5'],
  ['2019-03-05 08:00:00', 'Mar 5'],
  ['2021-03-20 09:30:59', '32m'],
  ['2021-03-20T09:30:59.123456', '32m'],
  [fiveMinutesAgo, '5m'],
  [fiveMinutesAgo.replace('.000Z', '+00:00'), '5m'],
  [fiveMinutesAgo.replace('T', ' ').replace('.000Z', ' +0000'), '5m'],
  [now + minute / 2, 'Just Now'],
  [now + 5 * minute, 'Just Now'],
  ['', undefined],
])('the age of %j reads %j', (moment, text) => {
  expect(convertDateToHowLongAgoString(moment)).toBe(text);
});

test('a week has a short form', () => {
  expect(convertDateToHowLongAgoString(now - 10 * day, true)).toBe('1w');
});

test('ages and days hold in another time zone than the server’s, and while the clocks change', () => {
  const ages = `
    import {
      formatTimestamp, getDaysAgo, getHoursAgo, getMinutesAgo, momentOf
    } from ${JSON.stringify(pathToFileURL(`${__dirname}/dateHelpers.ts`))};
    console.log(JSON.stringify([
      getMinutesAgo('2021-03-14 01:30:00', '2021-03-14T01:41:00Z'),
      getDaysAgo('2021-03-14T00:00-05:00', '2021-03-15T00:00-04:00'),
      getDaysAgo('2021-11-07T00:00-04:00', '2021-11-08T00:00-05:00'),
      getHoursAgo('2021-03-14T01:30-05:00', '2021-03-14T03:10-04:00'),
      getMinutesAgo('2021-11-07T01:59:30-05:00', '2021-11-07T02:01:00-05:00'),
      formatTimestamp(momentOf('2021-03-14 02:30:00').getTime()),
    ]))`;
  // A process can't change its time zone once started, so this needs a child process.
  const answer = execFileSync(process.execPath, ['--input-type=module', '--eval', ages], {
    env: { ...process.env, TZ: 'America/New_York' },
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  expect(JSON.parse(String(answer))).toEqual([11, 1, 1, 1, 2, 'Mar 13']);
});

test.each([
  [convertDateToWordFormat('2021-04-09T08:00:00'), 'April 9, 2021'],
  [convertDateToWordFormat('2021-10-20'), 'Oct 20, 2021'],
  [formatTimestamp('2021-07-04'), 'Jul 4'],
  [formatTimestamp('2021-07-04 23:59:59', true), 'Jul 4, 2021'],
  [formatTimestampToNumberFormat('2021-07-04'), '7/4'],
  [formatTimestampToNumberFormat('2021-07-04', true), '7/4/2021'],
  [formatTimestampToNumberFormatShort('2021-07-04', true), '7/4/21'],
])('a date reads %j', (text, expected) => expect(text).toBe(expected));

// The phones' engine and Node disagree about these.
test.each(['soon', 'Dec 26, 2026', '12/26/2026', '2026/12/26 21:27:08', '0000-00-00 00:00:00'])(
  '%j shows nothing',
  (text) => {
    expect(formatTimestamp(text, true)).toBe('');
    expect(convertDateToHowLongAgoString(text)).toBeUndefined();
  },
);

test.each([
  [undefined, ' 0sec'],
  [59, ' 59sec'],
  [725, ' 12 min 5 sec'],
  [3599, ' 59 min 59 sec'],
  [3600, ' 1 hr 0 min'],
  [7384, ' 2 hr 3 min'],
])('%j seconds last %j', (seconds, text) => {
  expect(getDurationStringFromSeconds(seconds)).toBe(text);
});
