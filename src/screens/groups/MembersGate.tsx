import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colours } from '@/core/theme';
import type { GroupDetails } from '@/state/groups/records';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { Pending } from '@/ui_kit/loading/Pending';
import { groupFailure, isLockedOut } from './group';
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

/** Shown to non-members in place of a private group's content. */
export const PrivateGroupNotice = () => (
  <EmptyState
    big
    imageBackgroundColour={colours.white}
    imageSource={sharedPictures.noList}
    style={styles.gate}
    subTitle="This is a private group"
  />
);

const styles = StyleSheet.create({ gate: { margin: 50 } });
