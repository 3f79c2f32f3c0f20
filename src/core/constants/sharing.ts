import { keysAsValues } from './keysAsValues';

/** The `share_type` of share links and opened links. */
export const branchIODeeplinkTypes = Object.freeze({
  PROFILE: 'profile',
  EPISODE: 'episode',
  PODCAST: 'podcast',
  PLAYLIST: 'playlist',
  PEOPLESEARCH: 'peoplesearch',
  GROUP: 'group',
  SEARCH_PEOPLE: 'search_people',
  MY_PROFILE_GROUPS: 'my_profile_groups',
  SEARCH_GROUP: 'search_group',
} as const);

export const shareLinkTypeField = 'link_type';

/** Why a link was shared; written under `shareLinkTypeField`. */
export const shareLinkFeatures = {
  sharePodcast: 'share_podcast',
  shareEpisode: 'share_episode',
  sharePlaylist: 'share_playlist',
  shareGroup: 'share_group',
  followInvite: 'follow_invite',
  newFollowers: 'new_followers',
  inviteFriends: 'invite_friends',
} as const;

/** URL prefixes of the deep links that aren't share links. */
export const nonBranchLinkIdentifiers = { importURL: 'sonavera://import_url_' } as const;

export const sharePopUpCloseEvents = keysAsValues('user', 'review', 'recommend', 'share');
export const socialPlatforms = keysAsValues('facebook', 'twitter', 'instagram');

// Not used by the app yet.

/** The destinations that the share menu offers. */
export const socialShareApplications = keysAsValues(
  'TWITTER',
  'INSTAGRAM',
  'INSTAGRAM_STORIES',
  'FACEBOOK',
  'FACEBOOK_STORIES',
  'WHATSAPP',
  'MESSENGER',
  'LINKEDIN',
  'SMS',
  'MORE',
  'EMAIL',
);

/** What the share sheet shares. */
export const shareTypes = keysAsValues(
  'OWN_PROFILE',
  'OTHERS_PROFILE',
  'SHOW',
  'PLAYLIST',
  'EPISODE',
  'SONAVERA_APP',
  'GROUP',
  'GENERIC',
);
