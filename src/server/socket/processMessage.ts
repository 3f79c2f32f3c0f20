import * as kinds from '@/core/constants/server';
import { dispatch } from '@/core/store';
import { DataCacheActions } from '../caches/DataCacheActions';
import type { ServerMessage } from './messages';

type Effects = Record<number, (message: never) => void>;

/** What a message does to the store, by its kind. The other kinds are for their callbacks alone. */
const effects: Effects = {
  [kinds.SUBSCRIBED_PODCASTS_IDS_RESPONSE]: ({ podcast_ids }: { podcast_ids?: number[] }) =>
    podcast_ids && dispatch(DataCacheActions.subscribedPodcastsIDCacheUpdated(podcast_ids)),
};

export function processMessage(message: ServerMessage): void {
  effects[message.message_id ?? -1]?.(message as never);
}
