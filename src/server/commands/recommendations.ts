import type { idArrayTypes } from '@/core/constants/server';
import { command } from './command';
import { idListCommand } from './idLists';

/** Commands for recommendations between friends. */

export const createRecommendationForItemType = command('create_recommendation_for_item_type', {
  offlineAlert: true,
  fields: (
    itemID: number,
    itemType: keyof typeof idArrayTypes,
    recipientIDs: number[],
    note: string,
  ) => ({ item_id: itemID, item_type: itemType, recommend_text: note, id_array: recipientIDs }),
  alwaysAnswered: true,
});

export const getRecommendationIDs = idListCommand(
  'get_direct_recommendation_ids',
  'recommendation_ids',
);

export const deleteRecommendationWithID = command('delete_recommendation_with_id', {
  fields: (recommendationID: number) => ({ item_id: recommendationID }),
  onAnswer: () => getRecommendationIDs(),
});
