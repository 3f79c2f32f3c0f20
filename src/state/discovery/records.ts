import * as shape from '@/core/records/shapes';
import { listedEpisodeFields, listedShow } from '../catalogue/records';
import { positions } from '../charts/records';
import { groupDetails } from '../groups/records';
import { listedPersonFields, userDetailsFields } from '../user/records';

/** A person whom the user may want to follow. */
export const discoveryPerson = shape.record(
  { user_id: shape.number },
  {
    ...userDetailsFields,
    /** How similar the person's taste is to the user's. Only in suggestions based on taste. */
    user_match_score: shape.number,
    /** The tags that the person uses most. Only in the leaderboards. */
    user_good_for: shape.list(shape.text),
  },
);
export type DiscoveryPerson = shape.Read<typeof discoveryPerson>;

/** A row of a people leaderboard. */
export const rankedPerson = shape.record({ user_data: discoveryPerson }, positions);
export type RankedPerson = shape.Read<typeof rankedPerson>;

/** A person from the "in the know" list, with the shows that they like. */
export const inTheKnowPerson = shape.record(
  { user_id: shape.number, listened_podcasts: shape.listOrEmpty(listedShow) },
  listedPersonFields,
);
export type InTheKnowPerson = shape.Read<typeof inTheKnowPerson>;

/** A recommended episode. */
export const discoveryEpisode = shape.record(
  { episode_id: shape.number },
  {
    ...listedEpisodeFields,
    podcast_id: shape.number,
    /** Date and time, separated by a space. */
    episode_pub_date: shape.text,
  },
);
export type DiscoveryEpisode = shape.Read<typeof discoveryEpisode>;

const requiredPlaylistFields = {
  playlist_id: shape.number,
  /** Images for the cover mosaic. */
  images: shape.listOrEmpty(shape.text),
};

export const listedPlaylistFields = {
  playlist_title: shape.text,
  playlist_description: shape.text,
};

/** A playlist that the editors feature. */
export const editorialList = shape.record(requiredPlaylistFields, listedPlaylistFields);
export type EditorialList = shape.Read<typeof editorialList>;

/** A group in search results and suggestions. Only search results include the user's membership. */
export const groupListItem = groupDetails;
export type GroupListItem = shape.Read<typeof groupListItem>;
