import { setBookmarkOverREST } from '@/state/library/bookmarks';
import '@/testing/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, Profiler } from 'react';
import { Provider } from 'react-redux';
import { dispatch, getState, store } from '@/core/store';
import { files } from '@/platform/files';
import { putDownloadEntry } from '@/server/downloads/entries';
import {
  addItemInDownloadQueue,
  setEpisodesLoading,
  startDownloadingEpisode,
} from '@/state/catalogue/EpisodeActionCreators';
import { setCurrentPodcastID } from '@/state/catalogue/PodcastActionCreators';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { EmojiText } from '@/ui_kit/html/EmojiText';
import { setSavedPosition } from '../PlayerActions';
import { DownloadButton } from './DownloadButton';
import { descriptionPreview } from './descriptionPreview';
import { EpisodeRow } from './EpisodeRow';
import { ListenersSummary } from './ListenersSummary';

/**
 * React calls this for each commit in which something inside the `Profiler` rendered. It is shared
 * by all tests, so it has to be cleared before counting.
 */
const drawn = jest.fn();

/**
 * Episode 7 of show 3 is the fixed point of these tests: dispatches with other IDs concern some
 * other row.
 */
const row = (props: ComponentProps<typeof EpisodeRow> = {}) => (
  <Provider store={store}>
    <Profiler id="row" onRender={drawn}>
      <EpisodeRow episodeID={7} podcastID={3} primaryTitle="Seven" {...props} />
    </Profiler>
  </Provider>
);

/**
 * The fields that the download entries below have in common; each test adds how far the download
 * has come.
 */
const entry = { downloadURL: '/7.mp3', downloadStartTime: 0, apiConnectionCount: 0 };

withSignedInUser();
beforeEach(() => {
  drawn.mockClear();
  // Deleting a download then resolves at once and touches no file.
  files.remove = async () => {};
});

// Minutes are cut off, not rounded: 2730 s is 45.5 min and reads 45, and 59 s gives 0, which is
// left out. The text query collapses whitespace, so the two non-breaking spaces before the tick
// match a single one.
test.each([
  [{ playingEpisodeDuration: 2730, isEnded: true }, '5/7/2021 · 45 min ✓'],
  [{ playingEpisodeDuration: 59 }, '5/7/2021'],
  [{ isEnded: true }, '5/7/2021 ✓'],
  [{ publishedDate: undefined, playingEpisodeDuration: 60 }, '1 min'],
])('with %j it says %s', async (facts, text) => {
  await render(row({ publishedDate: '2021-05-07T10:00:00', ...facts }));
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('a row re-renders only for changes to its own episode', async () => {
  await render(row());
  drawn.mockClear();
  // Each change touches state that some part of a row might follow. Even a saved position of
  // episode 7 itself must not redraw the row, and loading doesn't concern it because the current
  // show is 4, not 3.
  await act(() => {
    dispatch(setSavedPosition({ episodeID: 7, position: 5, playback: 5, isSent: false }));
    dispatch(setCurrentPodcastID(4));
    dispatch(setEpisodesLoading(true));
    putDownloadEntry(3, 8, { ...entry, downloadPercentage: 0.5 });
    dispatch(addItemInDownloadQueue({ audioURL: '/8.mp3', podcastID: 3, episodeID: 8 }));
    serve({ 'v2/feed/bookmark-episode': {} });
    setBookmarkOverREST({ type: 'episode', id: 8 }, true);
  });
  expect(drawn).not.toHaveBeenCalled();
  // The counterpart: an entry for the row's own episode does redraw it, and exactly once.
  await act(() =>
    putDownloadEntry(3, 7, { ...entry, downloadPercentage: 1, downloadCompleted: true }),
  );
  expect(drawn).toHaveBeenCalledTimes(1);
});

test('a spinner replaces the play button once the list has been loading for a while', async () => {
  // Has to come before the loading starts, or the spinner's delay would run on a real timer.
  jest.useFakeTimers();
  await render(row());
  // A string on purpose: `useListLoading` converts the ID with `Number`, so '3' has to match the
  // row's numeric 3.
  dispatch(setCurrentPodcastID('3'));
  await act(() => dispatch(setEpisodesLoading(true)));
  expect(screen.getByRole('button', { name: 'Play Seven' })).toBeOnTheScreen();
  // Well past the 500 ms of `spinnerDelay`. Just before, with no time elapsed, the play button was
  // still there.
  await act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByRole('button', { name: 'Play Seven' })).toBeNull();
  await act(() => dispatch(setEpisodesLoading(false)));
  expect(screen.getByRole('button', { name: 'Play Seven' })).toBeOnTheScreen();
  jest.useRealTimers();
});

test('a bookmark shows at once, and goes back when refused', async () => {
  await render(row());
  const bookmark = () => screen.getByRole('switch', { name: 'Bookmark' });
  // Replaced once `fetch` is called, so the test decides when the server answers. Until then the
  // request stays pending, which lets the check in between see the bookmark before any reply.
  let refuse = () => {};
  globalThis.fetch = () =>
    new Promise((resolve) => {
      refuse = () => resolve(new Response('{"detail":"No"}', { status: 400 }));
    });
  await fireEvent.press(bookmark());
  expect(bookmark()).toBeChecked();
  await act(async () => refuse());
  expect(bookmark()).not.toBeChecked();
});

test('a download is started, cancelled, started again after a cut, and deleted', async () => {
  const button = (name: string) => screen.getByRole('button', { name });
  const queue = () => getState().episodes.downloadQueue.map(({ episodeID }) => episodeID);
  await render(
    <Provider store={store}>
      <DownloadButton audioURL="/7.mp3" episodeID={7} podcastID={3} />
    </Provider>,
  );
  await fireEvent.press(button('Download'));
  expect(queue()).toEqual([7]);
  await fireEvent.press(button('Cancel download'));
  expect(queue()).toEqual([]);

  // An unfinished entry, as an earlier run of the app may have left it.
  await act(() => putDownloadEntry(3, 7, { ...entry, downloadPercentage: 0.5 }));
  // An entry at 0.5 without `downloadCompleted` counts as neither running nor finished, so the
  // button offers a new download instead of a deletion.
  await fireEvent.press(button('Download'));
  expect(queue()).toEqual([7]);
  await act(() => {
    dispatch(startDownloadingEpisode());
    putDownloadEntry(3, 7, { ...entry, downloadPercentage: 1, downloadCompleted: true });
  });
  await fireEvent.press(button('Delete download'));
  expect(button('Download')).toBeOnTheScreen();
  // Deleting removes the episode's entry but leaves the show's empty record behind.
  expect(getState().downloadedEpisodesDataCache).toEqual({ 3: {} });
});

test('a double tap starts a download or deletes it, and never undoes that', async () => {
  await render(
    <Provider store={store}>
      <DownloadButton audioURL="/7.mp3" episodeID={7} podcastID={3} />
    </Provider>,
  );
  const doubleTap = async (firstAt: number) => {
    // Looked up once for both taps, because the first one changes the button's name.
    const currentTarget = screen.getByRole('button');
    // The taps are 100 ms apart by their own timestamps. Were the second one accepted, it would
    // hit the button's new function and cancel the download just started.
    for (const timestamp of [firstAt, firstAt + 100]) {
      const nativeEvent = { pageX: 200, pageY: 300, timestamp };
      await fireEvent(currentTarget, 'press', { currentTarget, nativeEvent, preventDefault() {} });
    }
  };
  await doubleTap(1000);
  expect(screen.getByRole('button', { name: 'Cancel download' })).toBeOnTheScreen();
  await act(() =>
    putDownloadEntry(3, 7, { ...entry, downloadPercentage: 1, downloadCompleted: true }),
  );
  // Begins 900 ms after the last tap of the first pair, at 1100, so it counts as a new press.
  await doubleTap(2000);
  expect(screen.getByRole('button', { name: 'Download' })).toBeOnTheScreen();
});

// Block tags and line breaks separate words, while inline tags don't: "won", "der" and "s" stay
// one word. In the third case the first cuts, at 600 and 2400 characters, fall inside the image
// tag and leave no text; the next length, 9600, exceeds the 5027 characters there are, so the
// whole is read.
test.each([
  ['plain &amp; simple', 'plain & simple'],
  ['<p>One</p><p>two<br/>won<b>der</b>s</p>', 'One two wonders'],
  [`<img src="${'x'.repeat(5000)}">After a picture`, 'After a picture'],
])('%#. takes the text out of a description', (html, text) => {
  expect(descriptionPreview(html)).toBe(text);
});

test('of a long description only the beginning is read', () => {
  // The first 600 characters yield 50 words, or 249 characters of text, which is below the 300
  // wanted. The next 2400 yield 200 words, or 999 characters, and the loop stops there.
  const text = descriptionPreview(`<p>${'<i>word</i> '.repeat(100_000)}</p>`);
  expect(text).toMatch(/^(word )+word/);
  expect(text.length).toBeLessThan(3000);
});

test('emoji are drawn in the font of the system, joined ones in one piece', async () => {
  const text = 'Tea ☕️ for 👨‍👩‍👧, gate 9️⃣ at 9';
  await render(<EmojiText text={text} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
  // The query matches the full text of an element, so a joined emoji that was split over several
  // elements wouldn't be found.
  for (const emoji of ['☕️', '👨‍👩‍👧', '9️⃣']) {
    expect(screen.getByText(emoji)).toHaveStyle({ fontFamily: 'System' });
  }
});

// The stack is sized by the count, not by the pictures given, and holds three at most: 5 listeners
// with 2 pictures still make 3. Pictures without a count are shown too, as only the lack of both
// hides the summary.
test.each([
  [{ count: 5, pictures: ['a', 'b'] }, 3, '5 Listeners'],
  [{ count: 1 }, 1, '1 Listener'],
  [{ pictures: ['a', 'b', 'c', 'd'] }, 3, '0 Listeners'],
])('listeners of %j are %i pictures and %s', async (listeners, count, text) => {
  await render(<ListenersSummary {...listeners} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
  // Counts the rendered elements that have a `source` prop, which is what marks a picture here.
  expect(screen.container.queryAll(({ props }) => 'source' in props)).toHaveLength(count);
});
