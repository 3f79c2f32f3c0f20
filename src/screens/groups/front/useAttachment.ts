import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { dispatch, useSelector } from '@/core/store';
import { setGroupPostAttachment } from '@/state/groups/GroupsActionCreators';
import type { GroupPostAttachment } from '@/state/groups/records';
import { useUnsent } from '@/ui_kit/fields/useUnsent';

/**
 * The attachment of the post being written on a group's page. The picker puts it in the store,
 * where every group's page would see it, so the page that regains focus moves it into its own
 * state.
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
  const { clearAndSend } = useUnsent(`attachment in group ${groupID}`, {
    content: item.itemID ? item : undefined,
    empty: remove,
    // A post has only one attachment, so a newer pick wins over the restored one.
    restore: (unsent) => setItem((now) => (now.itemID ? now : unsent)),
  });

  return { item, remove, clearAndSend };
}

export type Attachment = ReturnType<typeof useAttachment>;
