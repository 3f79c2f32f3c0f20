/*
 * Checks the playlist summary and the age label of a post at their boundaries, with a fixed clock
 * for the ages.
 */
import { ageOf, returnPlaylistText } from './thoughtTexts';

// Without episodes the 90 seconds are ignored. With hours the seconds are dropped: 3700 is 1 hr 1
// min and 40 sec.
test.each([
  [0, 0, 0, 'Empty List'],
  [0, 1, 90, '1 Show'],
  [1, 0, 30, '1 Episode 30sec'],
  [2, 0, 3700, '2 Episodes 1 hr 1 min'],
  [3, 2, 125, '3 Ep. & 2 Shows 2 min 5 sec'],
])('a list of %i episodes and %i shows', (episode_count, show_count, total_time, text) => {
  expect(returnPlaylistText({ episode_count, show_count, total_time })).toBe(text);
});

// The first two dates lie two minutes either side of the two-day limit.
test.each([
  ['2021-03-08 11:58:00', true, false, 'listened to'],
  ['2021-03-08 12:02:00', true, false, '2d'],
  ['2021-03-07 12:00:00', true, true, '3d'],
  ['2021-03-01 12:00:00', false, false, '1w'],
  ['no date', true, false, undefined],
])('the age of a post of %s, promoted: %s, own: %s', (created_date, is_promoted, ownItem, text) => {
  // Months count from 0, so this is noon on 10 March.
  jest.useFakeTimers({ now: Date.UTC(2021, 2, 10, 12) });
  const feedItemData = { id: 1, created_date };
  expect(ageOf({ feedItemData, feedUserData: { id: 2, is_promoted }, ownItem })).toBe(text);
});
