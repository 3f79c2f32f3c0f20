import { number, partial, record } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { ids } from '../caches/entityRecords';
import { putSlice, takeFromList } from '../caches/slices';
import { command } from './command';
import { operation } from './operation';

/** People whom the user may want to follow. */

type SuggestionList =
  | 'influencerUsersIDCache'
  | 'topFollowerUsersIDCache'
  | 'friendsOfFriendsUsersIDCache'
  | 'sonaveraTeamFollowersIDCache';

const suggestionsCommand = (name: string, list: SuggestionList) =>
  command(name, {
    answer: record({ user_ids: ids }),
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

/** The lists, in the order in which they are looked through, and what fills one that runs short. */
const lists: [SuggestionList, fill: (() => void) | null][] = [
  ['influencerUsersIDCache', null],
  ['topFollowerUsersIDCache', getPeopleFollowingYou],
  ['friendsOfFriendsUsersIDCache', getFriendsofFriendsUserIDs],
  ['sonaveraTeamFollowersIDCache', getFriendsOfSonaveraTeam],
];

const fewest = 10;

/** Takes people out of the suggestions. */
export function updateSuggestedFriendsIDLists(userIDs: number[]): void {
  for (const [list, fill] of lists) {
    const taken = userIDs.filter((id) => takeFromList(list, id));
    if (taken.length > 0 && getState()[list].length < fewest) fill?.();
  }
}

const dismissSuggestion = command('remove_suggested_user_with_user_id', {
  fields: (userID: number) => ({ user_id: userID }),
  answer: partial({ user_id: number }),
});

/** Without a callback the lists stay as they are until they are loaded again. */
export const removeSuggestedUserWithUserID = operation<[userID: number]>(([userID], callback) =>
  dismissSuggestion(userID, (outcome) => {
    if (callback && outcome.ok) updateSuggestedFriendsIDLists([outcome.body.user_id ?? userID]);
    callback?.(outcome);
  }),
);
