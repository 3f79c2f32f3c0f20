import type { NavigationHandle } from '@/core/navigation';
import { type ListenedTo, openListeners } from '@/player/episodes/openListeners';
import { useCached } from '@/server/caches/useCached';
import { abbreviateNumber } from '@/ui_kit/format/abbreviateNumber';
import { nounFor } from '@/ui_kit/format/counted';
import { AvatarStack } from '@/ui_kit/people/AvatarStack';

interface Props extends Omit<ListenedTo, 'count'> {
  listenCount?: number;
  listenedUserIds?: number[];
  isFriends?: boolean;
  /** The post's author, who is left out of the listeners. */
  feedItemOwnerID?: number;
  navigation: NavigationHandle;
}

/** The other listeners of a post's episode, show or playlist. A press opens the full list. */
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
  // A count without any listeners would render an invisible button.
  if (others.length === 0) return null;

  const friends = `${abbreviateNumber(count)} ${nounFor(count, 'Friend')} listened`;
  return (
    <AvatarStack
      disabled={!item.itemID}
      onPress={() => openListeners({ ...item, count }, navigation)}
      people={profiles.length === 0 ? 0 : count || profiles.length}
      pictures={profiles.map(({ profile_url = '' }) => profile_url)}
      text={count > 0 && isFriends ? friends : 'other listeners'}
    />
  );
}
