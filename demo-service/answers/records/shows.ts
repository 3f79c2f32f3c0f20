/*
 * Describes shows to clients, from short nested and listed forms up to the full v2 page. The
 * larger records spread a smaller one and add the caller's bookmark and subscription, plus figures
 * drawn from the posts about the show. `linkedShow` builds on `showDetails`, so a field added
 * there also appears in v2 posts.
 */
import { isBookmarked, isSubscribed } from '../../acts/library.ts';
import { episodesOf } from '../../world/picks.ts';
import type { Show } from '../../world/types.ts';
import type { Call, OwnCall } from '../call.ts';
import { pictureUrl, plainText } from '../records.ts';
import { episodeDetails } from './episodes.ts';
import { friendListenData, listenSummary, postsAbout, ratingOf } from './listeners.ts';
import { tipData } from './people.ts';

/** A show as it is nested in other websocket records. */
export const nestedShow = (call: Call, { id, title, artist, picture }: Show) => ({
  id,
  title,
  artist,
  image: pictureUrl(call, picture),
});

export const showRecord = (call: OwnCall, show: Show) => ({
  ...nestedShow(call, show),
  description: show.description,
  bookmarked: isBookmarked(call, { kind: 'podcast', id: show.id }),
  subscribed: isSubscribed(call, show.id),
  track_count: episodesOf(call.world, show.id).length,
  friend_listen_data: friendListenData(call, postsAbout(call, { kind: 'podcast', id: show.id })),
  complete_data: true,
});

/** A show in a v2 list. */
export const listedShow = (call: Call, { id, title, artist, picture }: Show) => ({
  podcast_id: id,
  title,
  artist,
  image: pictureUrl(call, picture),
});

/** The full v2 show, used for its own page. */
export function showDetails(call: OwnCall, show: Show) {
  const { world, me } = call;
  // Fetched once, since both the rating and the listen summary are computed from these posts.
  const posts = postsAbout(call, { kind: 'podcast', id: show.id });
  const rating = ratingOf(posts);
  // A show without a host looks up id 0. With no host found, or tips not approved, `tipData` gets
  // an empty list and reports `has_tip_jar` as false.
  const host = world.people.get(show.hostId ?? 0);
  return {
    ...listedShow(call, show),
    description: plainText(show.description),
    description_dangerous_html: show.description,
    review_average: rating.average,
    total_reviews: rating.count,
    track_count: episodesOf(world, show.id).length,
    is_subscribed: isSubscribed(call, show.id),
    is_bookmarked: isBookmarked(call, { kind: 'podcast', id: show.id }),
    is_owner: show.hostId === me.id,
    ...tipData(host?.tipsApproved ? host.tipJars : []),
    ...listenSummary(call, posts),
  };
}

/** A show as it is embedded in a v2 post. */
export function linkedShow(call: OwnCall, show: Show) {
  // The last entry of `episodesOf` is sent as `first_episode`; a show without episodes sends null.
  const first = episodesOf(call.world, show.id).at(-1);
  return { ...showDetails(call, show), first_episode: first ? episodeDetails(call, first) : null };
}
