import type { Item, Post } from '../../world/types.ts';
import type { OwnCall } from '../call.ts';
import { pageOf } from '../forms.ts';
import { postsAbout } from './listeners.ts';
import { listedPerson, taggedUsers } from './people.ts';

function listenerReview(call: OwnCall, post: Post) {
  const { people, episodes } = call.world;
  const author = people.get(post.authorId);
  const episode = episodes.get(post.item?.id ?? 0);
  return {
    feed_item_id: post.id,
    episode_id: episode?.id ?? null,
    episode_title: episode?.title ?? '',
    review_stars: post.stars,
    review_text: post.text,
    tagged_users: taggedUsers(call.world, post),
    user_details: author ? listedPerson(call, author) : null,
  };
}

/**
 * The listens and reviews of an episode, or of all a show's episodes, latest first. The caller's
 * posts and other people's are two lists, and `limit` and `offset` apply to each.
 */
export function listenerReviews(call: OwnCall, item: Item) {
  const posts = postsAbout(call, item).filter((post) => post.item?.kind === 'episode');
  const isYours = ({ authorId }: Post) => authorId === call.me.id;
  const others = posts.filter((post) => !isYours(post));
  // Rated posts go first: clients read the user's rating of the episode from the first post.
  const yours = posts.filter(isYours).sort((a, b) => Number(b.stars > 0) - Number(a.stars > 0));
  const page = (list: Post[]) => pageOf(call, list).map((post) => listenerReview(call, post));
  return { my_reviews: page(yours), other_reviews: page(others) };
}
