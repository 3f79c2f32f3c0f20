import { flag, partial } from '@/core/records/shapes';
import { command } from './command';
import { reloadSubscriptions } from './idLists';

/** Toggles the subscription to a show. */
export const addRemoveSubscriptionWithPodcastID = command(
  'add_remove_subscription_with_podcast_id',
  {
    offlineAlert: true,
    showsFailure: true,
    fields: (podcastID: number) => ({ item_id: podcastID }),
    answer: partial({ subscribed: flag }),
    onAnswer: reloadSubscriptions,
  },
);

export const addSubscriptionWithPodcastItunesID = command('add_subscription_with_itunes_id', {
  fields: (itunesID: number | string) => ({ item_id: itunesID }),
  onAnswer: reloadSubscriptions,
});
