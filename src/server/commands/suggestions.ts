import { number, partial, record } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { putSlice, removeFromList } from '../caches/slices';
import { requestedIDs } from './answers';
import { command } from './command';

/** Commands for suggested people to follow. */

type SuggestionList =
  | 'influencerUsersIDCache'
  | 'topFollowerUsersIDCache'
  | 'friendsOfFriendsUsersIDCache'
  | 'sonaveraTeamFollowersIDCache';

const suggestionsCommand = (name: string, list: SuggestionList) =>
  command(name, {
    answer: record({ user_ids: requestedIDs }),
    onAnswer: ({ user_ids }) => putSlice(list, user_ids),
  });

export const getPromotedUserIDs = suggestionsCommand(
  'get_promoted_user_ids',
  'influencerUsersIDCache',
);
export const getPeopleFollowingYou = suggestionsCommand(
  'get_people_following_you',
  'topFollowerUsersIDCache',
);
export const getFriendsofFriendsUserIDs = suggestionsCommand(
  'get_fof_user_ids',
  'friendsOfFriendsUsersIDCache',
);
export const getFriendsOfSonaveraTeam = suggestionsCommand(
  'get_friends_of_sonavera_team',
  'sonaveraTeamFollowersIDCache',
);

/** The suggestion lists in order, each with the command that refills it when it runs short. */
const lists: [SuggestionList, refill: (() => void) | null][] = [
  ['influencerUsersIDCache', null],
  ['topFollowerUsersIDCache', getPeopleFollowingYou],
  ['friendsOfFriendsUsersIDCache', getFriendsofFriendsUserIDs],
  ['sonaveraTeamFollowersIDCache', getFriendsOfSonaveraTeam],
];

const minSuggestions = 10;

/** Removes users from all suggestion lists. */
export function updateSuggestedFriendsIDLists(userIDs: number[]): void {
  for (const [list, refill] of lists) {
    const taken = userIDs.filter((id) => removeFromList(list, id));
    if (taken.length > 0 && getState()[list].length < minSuggestions) refill?.();
  }
}

export const removeSuggestedUserWithUserID = command('remove_suggested_user_with_user_id', {
  fields: (userID: number) => ({ user_id: userID }),
  answer: partial({ user_id: number }),
  onAnswer: ({ user_id }, userID) => updateSuggestedFriendsIDLists([user_id ?? userID]),
});
