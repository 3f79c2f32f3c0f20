import {
  convertDateToHowLongAgoString,
  getDurationStringFromSeconds,
  getMinutesAgo,
} from '@/core/text/dateHelpers';
import type { PlaylistRecord } from '@/server/caches/entityRecords';
import { counted } from '@/ui_kit/format/counted';
import type { ThoughtProps } from './thoughtProps';

/** A playlist's episode and show counts, and the total duration of its episodes. */
export function returnPlaylistText(list: Partial<PlaylistRecord> = {}): string {
  const { episode_count: episodes = 0, show_count: shows = 0, total_time } = list;
  if (episodes <= 0) return shows > 0 ? counted(shows, 'Show') : 'Empty List';
  const items =
    shows > 0 ? `${episodes} Ep. & ${counted(shows, 'Show')}` : counted(episodes, 'Episode');
  return items + getDurationStringFromSeconds(total_time);
}

/** A promoted user's post that is over two days old shows "listened to" instead of its age. */
export function ageOf({
  feedItemData: { created_date = '' },
  feedUserData,
  ownItem,
}: Pick<ThoughtProps, 'feedItemData' | 'feedUserData' | 'ownItem'>): string | undefined {
  const twoDaysBack = new Date();
  twoDaysBack.setDate(twoDaysBack.getDate() - 2);
  const isOld = getMinutesAgo(created_date, twoDaysBack.getTime()) > 0;
  return isOld && !ownItem && feedUserData?.is_promoted
    ? 'listened to'
    : convertDateToHowLongAgoString(created_date, true);
}
