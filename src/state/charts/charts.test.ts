import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { serve } from '@/testing/service';
import { putSlices, resetStore, signIn } from '@/testing/store';
import * as charts from './LeaderboardActionCreators';

beforeEach(() => {
  resetStore();
  signIn();
});

const rows = (...ids: number[]) => ids.map((podcast_id) => ({ podcast_id }));

test('what each loader asks for', async () => {
  const received = serve({});
  await Promise.all([
    dispatch(charts.getMostListenedEpisodesMonth(20, 40, true)),
    dispatch(charts.getSonaveraTop100Week(20, 0, false, 'kids & family')),
    dispatch(charts.getSonaveraTop100AllTime(20, 0, false, '')),
    dispatch(charts.getMostListenedEpisodes()),
    dispatch(charts.getSonavera100Shows()),
  ]);
  expect(received.map(({ path }) => path.replace('v2/leaderboard/', ''))).toEqual([
    'episode-leaderboard?period=month&limit=20&offset=40&indie=true',
    'podcast-leaderboard?period=week&limit=20&offset=0&category=kids%20%26%20family&indie=false',
    'podcast-leaderboard?period=alltime&limit=20&offset=0&indie=false',
    'episode-leaderboard?period=week&limit=4&offset=0',
    'podcast-leaderboard?period=week&limit=4&offset=0',
  ]);
});

test('pages go behind one another, previews take each other’s place', async () => {
  serve({ 'v2/leaderboard/podcast-leaderboard': { body: rows(1, 2) } });
  for (let page = 0; page < 2; page++) {
    await dispatch(charts.getSonaveraTop100Week(20, 20 * page));
    await dispatch(charts.getSonavera100Shows());
  }
  const { sonaveraTop100Week, sonavera100Shows, sonaveraTop100WeekLoading } =
    getState().leaderboard;
  expect(sonaveraTop100Week).toEqual(rows(1, 2, 1, 2));
  expect(sonavera100Shows).toEqual(rows(1, 2));
  expect(sonaveraTop100WeekLoading).toBe(false);
});

test('a refresh while a page is in flight leaves no duplicate or outdated rows', async () => {
  serve({ 'v2/leaderboard/podcast-leaderboard': { body: rows(1) } });
  const page = dispatch(charts.getSonaveraTop100Week());
  dispatch(charts.clearTop100WeekList());
  await Promise.all([page, dispatch(charts.getSonaveraTop100Week())]);
  expect(getState().leaderboard.sonaveraTop100Week).toEqual(rows(1));
});

test('a chart begins anew with its first page, also when its rows were restored', async () => {
  const { leaderboard } = getState();
  putSlices({ leaderboard: { ...leaderboard, sonaveraTop100Month: rows(1, 2) } });
  serve({ 'v2/leaderboard/podcast-leaderboard': { body: rows(1, 2) } });
  await dispatch(charts.getSonaveraTop100Month());
  expect(getState().leaderboard.sonaveraTop100Month).toEqual(rows(1, 2));
});

test('a chart that is left while a page is under way doesn’t go on loading', async () => {
  serve({ 'v2/leaderboard/podcast-leaderboard': { body: rows(1) } });
  const page = dispatch(charts.getSonaveraTop100Week());
  dispatch(charts.clearTop100WeekList());
  await page;
  expect(getState().leaderboard).toMatchObject({
    sonaveraTop100Week: [],
    sonaveraTop100WeekLoading: false,
  });
});

test('an answer that is no list counts as failure', async () => {
  serve({ 'v2/leaderboard/categories': { status: 502, body: { error: 'Bad gateway' } } });
  await dispatch(charts.getCategories());
  expect(getState().leaderboard).toMatchObject({ categoriesList: [], loadingCategories: false });
});
