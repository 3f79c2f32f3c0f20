import { type Slot, sharedSlot } from '@/core/store/slots';
import { type FeedListLocation, feedEntries } from './feed/feeds';

/** The store fields that pages of one kind share; `core/store/slots.ts` has the rule for them. */

/** By the id that the show was opened with. */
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

export const episodeSlot = sharedSlot('episode', {
  episodes: { currentEpisodeID: true, currentEpisodeInfo: true },
});

export const episodeReviewsSlot = sharedSlot('episodeReviews', {
  episodes: { reviewsForEpisodesPage: true, loadingReviewsForEpisodesPage: true },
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

/** Of anybody but the user, as is the next one. */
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

/** By the search term. */
export const peopleSearchSlot = sharedSlot('peopleSearch', {
  search: { peopleSearchResultsArray: true, peopleSearchTerm: true },
});

export const postSlot = sharedSlot('post', {
  newFeed: { singleFeedItemID: true, singleFeedItemObject: true, loadingSingleFeedItem: true },
});

export const likesSlot = sharedSlot('likes', {
  newFeed: { likeUsersFeedItemID: true, likeUsersObject: true, loadingLikeUsers: true },
});

/** By the person or group whose posts they are; `ownFeed` is the subject of the user's own feeds. */
export const feedSlots = Object.fromEntries(
  feedEntries.map(([location, { list, loading }]) => [
    location,
    sharedSlot(location, {
      newFeed: { [list]: true, [loading]: true, feedSources: { [location]: true } },
    }),
  ]),
) as Record<FeedListLocation, Slot>;

export const ownFeed = 'own';
