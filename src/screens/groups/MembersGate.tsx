import type { ReactNode } from 'react';
import type { GroupDetails } from '@/state/groups/records';
import { Pending } from '@/ui_kit/loading/Pending';
import { groupFailure, isLockedOut } from './group';
import { PrivateGroupNotice } from './PrivateGroupNotice';
import type { LoadedGroup } from './useGroup';

interface Props extends LoadedGroup {
  placeholder?: ReactNode;
  children: (group: GroupDetails) => ReactNode;
}

/** Renders its children once the group has loaded, and only if the user may see the members. */
export function MembersGate({ group, loadStatus, placeholder, children }: Props) {
  if (!group) {
    return <Pending loadStatus={loadStatus} failure={groupFailure} placeholder={placeholder} />;
  }
  return isLockedOut(group) && !group.is_user_admin ? <PrivateGroupNotice /> : children(group);
}
