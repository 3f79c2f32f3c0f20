import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { dispatch, useSelector } from '@/core/store';
import { setGroupPostAttachment } from '@/state/groups/GroupsActionCreators';
import type { GroupPostAttachment } from '@/state/groups/records';
import { useUnsent } from '@/ui_kit/fields/useUnsent';

/**
 * What goes with the post on a group's page. The picker leaves it in the store, where the pages of all
 * groups would see it, so the page that the picker goes back to takes it out.
 */
export function useAttachment(groupID: number) {
  const [item, setItem] = useState<Partial<GroupPostAttachment>>({});
  const picked = useSelector(({ groups }) => groups.groupPostAttachment);
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (!isFocused || !picked.itemID) return;
    setItem(picked);
    dispatch(setGroupPostAttachment({}));
  }, [isFocused, picked]);

  const remove = () => setItem({});
  const { handOver } = useUnsent(`attachment in group ${groupID}`, {
    content: item.itemID ? item : undefined,
    empty: remove,
    // A post has one attachment, so a newer pick stays.
    restore: (unsent) => setItem((now) => (now.itemID ? now : unsent)),
  });

  return { item, remove, handOver };
}

export type Attachment = ReturnType<typeof useAttachment>;
