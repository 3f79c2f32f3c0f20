import * as shape from '@/core/records/shapes';
import { searchRaceCondition } from '@/core/requests/sendAPIRequest';
import { withQuery } from '@/core/requests/withQuery';

const candidate = shape.record(
  { user_id: shape.number, username: shape.text },
  {
    first_name: shape.text,
    last_name: shape.text,
    profile_image: shape.text,
    user_type: shape.text,
    is_influencer: shape.flag,
  },
);

export type MentionCandidate = shape.Read<typeof candidate>;

/** Searches for users by the start of a name. Undefined if the search fails. */
export async function findCandidates(searchTerm: string): Promise<MentionCandidate[] | undefined> {
  if (searchTerm === '') return [];
  const path = withQuery('v2/search/usernames', { searchTerm, limit: 20 });
  return searchRaceCondition(path, shape.list(candidate));
}
