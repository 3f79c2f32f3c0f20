import type { NavigationHandle } from '@/core/navigation';
import type { TipJar } from '@/state/user/records';
import { CreateGroupSheet } from '../groups/CreateGroupSheet';
import { TipDialog } from '../tips/TipDialog';
import { TipJarServiceSheet } from '../tips/TipJarServiceSheet';
import { CreateListSheet } from './lists/CreateListSheet';
import type { Sheet } from './views';

interface Props {
  open: Sheet | undefined;
  onClose: () => void;
  isOwnAccount: boolean;
  tipJars?: TipJar[];
  navigation: NavigationHandle;
}

/**
 * Rendered outside the profile's views: a view that reloads would unmount an open sheet and lose
 * what was typed in it.
 */
export function ProfileSheets({ open, onClose, isOwnAccount, tipJars = [], navigation }: Props) {
  if (!isOwnAccount) {
    return <TipDialog onClose={onClose} paymentServicesArray={tipJars} visible={open === 'tip'} />;
  }
  const sheet = { navigation, onClose };
  return (
    <>
      <CreateListSheet {...sheet} visible={open === 'createList'} />
      <CreateGroupSheet {...sheet} visible={open === 'createGroup'} />
      <TipJarServiceSheet {...sheet} visible={open === 'tipJarServices'} />
    </>
  );
}
