import { type Slot, sharedSlot } from '@/core/store/slots';
import { type FeedListLocation, feedEntries } from './feed/feeds';

/**
 * The store fields that pages of the same kind share. `core/store/slots.ts` explains how slots
 * work.
 */

/** Keyed by the id that the show was opened with. */
export const showSlot = sharedSlot('show', {
  podcasts: { currentPodcastID: true, podcastAvailable: true, errorMessage: true },
  episodes: {
    episodeCache: true,
    loading: true,
    moreEpisodesLoading: true,
    isEmptyPodcast: true,
    errorMessage: true,
  },
});

export const showPreviewSlot = sharedSlot('showPreview', {
  podcasts: { podcastDetailsForShare: true, loadingPodcastShareDetails: true },
});

export const showListenersSlot = sharedSlot('showListeners', {
  podcasts: { podcastEpisodeRatingAndReviews: true, podcastEpisodeRatingAndReviewsLoading: true },
});

/** Has the reviews too, because the user's own review contains their stars of the episode. */
export const episodeSlot = sharedSlot('episode', {
  episodes: {
    currentEpisodeID: true,
    currentEpisodeInfo: true,
    reviewsForEpisodesPage: true,
    loadingReviewsForEpisodesPage: true,
  },
});

export const episodeListenersSlot = sharedSlot('episodeListeners', {
  episodes: { episodeRatingAndReviews: true, episodeRatingAndReviewsLoading: true },
});

export const listSlot = sharedSlot('list', {
  playlists: {
    playlistDetails: true,
    loadingPlaylistDetails: true,
    playlistItemIDs: true,
    itemsPlaylistID: true,
  },
});

export const groupSlot = sharedSlot('group', {
  groups: {
    groupDetails: true,
    groupDetailsLoading: true,
    pendingMembers: true,
    otherMembers: true,
    otherMembersLoading: true,
    currentGroupAdmins: true,
    currentGroupAdminsLoading: true,
    friendsToInviteList: true,
    friendsToInviteListLoading: true,
  },
});

/** This slot and `profileGroupsSlot` are for other users, never the signed-in one. */
export const profileSlot = sharedSlot('profile', {
  user: { otherUserData: true, currentOtherUserID: true, loadingOtherUserData: true },
});

export const profileGroupsSlot = sharedSlot('profileGroups', {
  groups: {
    otherUserGroupMembership: true,
    otherUserGroupMembershipUserId: true,
    otherUserGroupMembershipLoading: true,
  },
});

/** Keyed by the search term. */
export const peopleSearchSlot = sharedSlot('peopleSearch', {
  search: { peopleSearchResultsArray: true, peopleSearchTerm: true },
});

export const postSlot = sharedSlot('post', {
  newFeed: { singleFeedItemObject: true, loadingSingleFeedItem: true },
});

export const likesSlot = sharedSlot('likes', {
  newFeed: { likeUsersFeedItemID: true, likeUsersObject: true, loadingLikeUsers: true },
});

/**
 * Keyed by the id of the user or group whose posts are shown, or by `ownFeed` for the user's own
 * feeds.
 */
export const feedSlots = Object.fromEntries(
  feedEntries.map(([location, { list, loading }]) => [
    location,
    sharedSlot(location, {
      newFeed: { [list]: true, [loading]: true, feedVersions: true },
    }),
  ]),
) as Record<FeedListLocation, Slot>;

export const ownFeed = 'own';

/** Keyed by page, because a page shows several charts: one for each choice of its filters. */
export const chartSlot = sharedSlot('chart', {
  leaderboard: {
    mostListenedEpisodesWeek: true,
    mostListenedEpisodesMonth: true,
    mostListenedEpisodesAllTime: true,
    sonaveraTop100Week: true,
    sonaveraTop100Month: true,
    sonaveraTop100AllTime: true,
  },
  search: { friendsListendToList: true },
});
