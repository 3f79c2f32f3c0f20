/*
 * Turns an episode into the records for the websocket and for the v2 paths, which name their
 * fields differently. The title and cover of the show come from `showOf`. Ratings and listeners
 * are worked out from the posts this caller can see, so two people may get different averages for
 * one episode. `episodeRecord` extends `nestedEpisode`, while the two v2 builders stand alone.
 */
import { isBookmarked, listenOf } from '../../acts/library.ts';
import type { Episode } from '../../world/types.ts';
import type { Call, OwnCall } from '../call.ts';
import { dateText, pictureUrl, plainText } from '../records.ts';
import { friendListenData, listenSummary, postsAbout, ratingOf } from './listeners.ts';

const audioUrl = ({ origin }: Call, { id }: Episode) => `${origin}/audio/${id}.wav`;

/** The title and cover of an episode's show. */
function showOf(call: Call, { showId }: Episode) {
  const show = call.world.shows.get(showId);
  // An episode whose show isn't found still gets a record, with an empty title and the default
  // picture that `pictureUrl` uses for null.
  return { title: show?.title ?? '', image: pictureUrl(call, show?.picture ?? null) };
}

/** An episode as it is nested in other websocket records. */
export function nestedEpisode(call: OwnCall, episode: Episode) {
  const { id, showId, title, description, seconds, publishedAt } = episode;
  const show = showOf(call, episode);
  return {
    id,
    title,
    image: show.image,
    audio: audioUrl(call, episode),
    audio_length: seconds,
    description,
    pub_date: dateText(publishedAt),
    podcast_data: { id: showId, title: show.title },
    review_average: ratingOf(postsAbout(call, { kind: 'episode', id })).average,
  };
}

export function episodeRecord(call: OwnCall, episode: Episode) {
  // Fetched once for both the review count and the listeners. Posts include plain listens, so two
  // reviews and three listens give a `review_count` of 2.
  const posts = postsAbout(call, { kind: 'episode', id: episode.id });
  const listen = listenOf(call, episode.id);
  const nested = nestedEpisode(call, episode);
  return {
    ...nested,
    compressed_image: nested.image,
    review_count: posts.filter(({ kind }) => kind === 'review').length,
    bookmarked: isBookmarked(call, { kind: 'episode', id: episode.id }),
    listened_data: listen ? { is_played: listen.isPlayed } : null,
    friend_listen_data: friendListenData(call, posts),
    complete_data: true,
  };
}

/** An episode in a v2 list, such as a chart. */
export function listedEpisode(call: Call, episode: Episode) {
  // Takes a call that may have no signed-in person, so nothing here can depend on the caller, such
  // as ratings or bookmarks.
  const { id, showId, title, seconds, publishedAt } = episode;
  const show = showOf(call, episode);
  return {
    episode_id: id,
    podcast_id: showId,
    title,
    image: show.image,
    parent_podcast_title: show.title,
    audio_length: seconds,
    episode_pub_date: dateText(publishedAt),
  };
}

/** The full v2 episode, used for its own page, its show's episode list and posts. */
export function episodeDetails(call: OwnCall, episode: Episode) {
  const { id, showId, title, description, seconds, publishedAt } = episode;
  const show = showOf(call, episode);
  const posts = postsAbout(call, { kind: 'episode', id });
  const rating = ratingOf(posts);
  // Posts come latest first, so this finds the caller's latest rating, the same one that
  // `ratingOf` counts. After 3 stars and later 5, the result is 5. Posts with 0 stars carry no
  // rating and are skipped, so a later plain listen doesn't hide it.
  const own = posts.find(({ authorId, stars }) => authorId === call.me.id && stars > 0);
  return {
    episode_id: id,
    parent_podcast_id: showId,
    parent_podcast_title: show.title,
    podcast_data: { id: showId },
    title,
    image: show.image,
    description: plainText(description),
    description_dangerous_html: description,
    audio_url: audioUrl(call, episode),
    audio_length: seconds,
    played_duration: listenOf(call, id)?.seconds ?? 0,
    pub_date: dateText(publishedAt),
    review_average: rating.average,
    rating_count: rating.count,
    user_episode_rating: own?.stars ?? 0,
    is_bookmarked: isBookmarked(call, { kind: 'episode', id }),
    ...listenSummary(call, posts),
  };
}
