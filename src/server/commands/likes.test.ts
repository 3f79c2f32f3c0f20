import '@/testing/phone';
import { RecordMap } from '@/core/records/RecordMap';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { cachedRecord } from '../caches/entityCaches';
import { addLikeForFeedComment } from './comments';

const liked = { liked: true, like_count: 3 };
const unliked = { liked: false, like_count: 2 };
const refusal = { message_id: 0 };

test.each([
  ['a refused tap is undone', 1, [refusal], unliked],
  ['a second tap follows the first response', 2, [liked, unliked], unliked],
  ['a refused second tap leaves the like', 2, [liked, refusal], liked],
  ['a second tap after a refused one sends nothing', 2, [refusal], unliked],
  ['a third tap cancels the second', 3, [liked], liked],
  ['a like that another device had set stays set', 1, [unliked, liked], liked],
])('a comment’s heart: %s', async (_, taps, responses, end) => {
  resetPhone();
  resetStore();
  const socket = await joinNetwork();
  putSlices({ commentsDataCache: RecordMap.of([{ id: 5, like_data: { ...unliked } }]) });
  const heart = () => cachedRecord('commentsDataCache', 5)?.like_data;

  for (let tap = 1; tap <= taps; tap += 1) {
    addLikeForFeedComment(5);
    expect(heart()?.liked).toBe(tap % 2 === 1);
  }
  for (const [index, response] of responses.entries()) {
    expect(socket.sent).toHaveLength(index + 1);
    socket.answer('add_like_for_feed_comment', response);
    await new Promise(setImmediate);
  }
  expect(socket.sent).toHaveLength(responses.length);
  expect(heart()).toEqual(end);
});
