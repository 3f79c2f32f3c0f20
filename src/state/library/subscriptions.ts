import type { ID } from '@/core/records/ids';
import { flag, partial } from '@/core/records/shapes';
import { change } from '@/core/requests/changes';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { dispatch, useSelector } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { changeByToggling } from '@/server/commands/changeByToggling';
import { command } from '@/server/commands/command';
import { reloadSubscriptions } from '@/server/commands/idLists';
import { hasLibraryMark, markChange } from './libraryReducer';

/**
 * The user's subscriptions to shows are changed only here. What responses say about them is stored by
 * `watchLibrary.ts`.
 */

export const subscriptionTo = (id: number) => ({ type: 'subscription', id }) as const;

export const useIsSubscribed = (podcastID: number) =>
  useSelector((state) => hasLibraryMark(state, subscriptionTo(podcastID)));

const sendToggle = command('add_remove_subscription_with_podcast_id', {
  offlineAlert: true,
  fields: (podcastID: number) => ({ item_id: podcastID }),
  answer: partial({ subscribed: flag }),
  onAnswer: reloadSubscriptions,
});

/** Over the websocket. */
export const addRemoveSubscriptionWithPodcastID = (podcastID: number, isSet: boolean) =>
  changeByToggling({
    ...markChange(subscriptionTo(podcastID), isSet),
    toggle: () => sendToggle.whenConnected(podcastID),
    valueIn: ({ subscribed }) => subscribed,
  });

/** `itunes_id` is the id that the show's page was opened with: the directory's or the service's. */
export const subscribeToPodcast = (podcast_id: ID, itunes_id: ID, should_subscribe: boolean) =>
  change({
    ...markChange(subscriptionTo(Number(podcast_id)), should_subscribe),
    send: () =>
      dispatch(
        sendServerRequestUtility({
          path: 'podcast/manage-single-subscription',
          body: { podcast_id, itunes_id, should_subscribe },
          ...requestTypes('SUBSCRIBE_TO_PODCAST'),
          toast: 'all',
          onSuccess: () => reloadSubscriptions(),
        }),
      ),
  });

/** For a show that is known only from the public directory. */
export const addSubscriptionWithPodcastItunesID = command('add_subscription_with_itunes_id', {
  fields: (itunesID: number | string) => ({ item_id: itunesID }),
  onAnswer: reloadSubscriptions,
});
