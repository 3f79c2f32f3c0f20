import type { NavigationHandle } from '@/core/navigation';
import { type ListenedTo, openListeners } from '@/player/episodes/openListeners';
import { useCached } from '@/server/caches/useCached';
import { abbreviateNumber } from '@/ui_kit/format/abbreviateNumber';
import { nounFor } from '@/ui_kit/format/counted';
import { PeopleLine } from '@/ui_kit/people/PeopleLine';

interface Props extends Omit<ListenedTo, 'count'> {
  listenCount?: number;
  listenedUserIds?: number[];
  isFriends?: boolean;
  /** The post's author, who doesn't count. */
  feedItemOwnerID?: number;
  navigation: NavigationHandle;
}

/** Who else has listened to what a post is about. A press leads to them all. */
export function FriendListensRow({
  listenCount: count = 0,
  listenedUserIds = [],
  isFriends = true,
  feedItemOwnerID,
  navigation,
  ...item
}: Props) {
  const others = listenedUserIds.filter((id) => id !== feedItemOwnerID);
  const profiles = useCached('userProfileDataCache', others, { limit: 3 });
  // With a count alone there would be a button that nobody sees.
  if (others.length === 0) return null;

  const friends = `${abbreviateNumber(count)} ${nounFor(count, 'Friend')} listened`;
  return (
    <PeopleLine
      disabled={!item.itemID}
      onPress={() => openListeners({ ...item, count }, navigation)}
      people={profiles.length === 0 ? 0 : count || profiles.length}
      pictures={profiles.map(({ profile_url = '' }) => profile_url)}
      text={count > 0 && isFriends ? friends : 'other listeners'}
    />
  );
}
