import * as shape from '@/core/records/shapes';
import { listedEpisodeFields, listedShow } from '../catalogue/records';
import { positions } from '../charts/records';
import { groupDetails } from '../groups/records';
import { listedPersonFields, userDetailsFields } from '../user/records';

/** Somebody whom the user may want to follow. */
export const discoveryPerson = shape.record(
  { user_id: shape.number },
  {
    ...userDetailsFields,
    /** How alike the tastes are; only where people are suggested for that. */
    user_match_score: shape.number,
    /** The tags that they give most; only in the leaderboards. */
    user_good_for: shape.list(shape.text),
  },
);
export type DiscoveryPerson = shape.Read<typeof discoveryPerson>;

/** A row of a people leaderboard. */
export const rankedPerson = shape.record({ user_data: discoveryPerson }, positions);
export type RankedPerson = shape.Read<typeof rankedPerson>;

/** Somebody in the know, with the shows that they like. */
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
    /** Date and time with one blank between them. */
    episode_pub_date: shape.text,
  },
);
export type DiscoveryEpisode = shape.Read<typeof discoveryEpisode>;

const listedPlaylistNeeds = {
  playlist_id: shape.number,
  /** Pictures for a mosaic. */
  images: shape.listOrEmpty(shape.text),
};

export const listedPlaylistFields = {
  playlist_title: shape.text,
  playlist_description: shape.text,
};

/** A list that the editors feature. */
export const editorialList = shape.record(listedPlaylistNeeds, listedPlaylistFields);
export type EditorialList = shape.Read<typeof editorialList>;

/** A group as searching and suggestions show it. Only the search tells what the user is to it. */
export const groupListItem = groupDetails;
export type GroupListItem = shape.Read<typeof groupListItem>;
