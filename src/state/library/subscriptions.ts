import type { ID } from '@/core/records/ids';
import { dispatch, useSelector } from '@/core/store';
import { reloadSubscriptions } from '@/server/commands/idLists';
import { addRemoveSubscriptionWithPodcastID } from '@/server/commands/subscriptions';
import { post } from '../post';
import { changeLibraryMark, changeLibraryMarkByToggle } from './changeLibraryMark';
import { hasLibraryMark } from './libraryReducer';

export const subscriptionTo = (id: number) => ({ type: 'subscription', id }) as const;

export const useIsSubscribed = (podcastID: number) =>
  useSelector((state) => hasLibraryMark(state, subscriptionTo(podcastID)));

export const setSubscriptionOverSocket = (podcastID: number, isSet: boolean) =>
  changeLibraryMarkByToggle(
    subscriptionTo(podcastID),
    isSet,
    () => addRemoveSubscriptionWithPodcastID.whenConnected(podcastID),
    ({ subscribed }) => subscribed,
  );

/** `itunes_id` is the id that the show's page was opened with: the directory's or the service's. */
export const subscribeToPodcast = (podcast_id: ID, itunes_id: ID, should_subscribe: boolean) =>
  changeLibraryMark(subscriptionTo(Number(podcast_id)), should_subscribe, () =>
    dispatch(
      post(
        'podcast/manage-single-subscription',
        { podcast_id, itunes_id, should_subscribe },
        'SUBSCRIBE_TO_PODCAST',
        { onSuccess: () => reloadSubscriptions() },
      ),
    ),
  );
