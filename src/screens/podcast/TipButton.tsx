import { useState } from 'react';
import { Keyboard } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { device } from '@/platform/device';
import type { PodcastDetails } from '@/state/catalogue/records';
import { TipDialog } from '../tips/TipDialog';
import { TipJarServiceSheet } from '../tips/TipJarServiceSheet';
import { HeaderPill } from './HeaderPill';

interface Props {
  show: PodcastDetails;
  navigation: NavigationHandle;
}

/**
 * Opens the show's tip jars for a listener, and the tip jar set-up for the show's owner. Tips are
 * allowed on Android only.
 */
export function TipButton({ show, navigation }: Props) {
  const hasOwnJars = useSelector(({ user }) => Boolean(user.userProfileData.tip_jars?.length));
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  if (device.system !== 'android') return null;

  const open = () => {
    Keyboard.dismiss();
    setOpen(true);
  };
  const pill = (title: string) => (
    <HeaderPill fill={colours.followButtonYellow} onPress={open} title={title} />
  );
  if (show.is_owner) {
    return (
      <>
        {pill(hasOwnJars ? 'Edit tip jar' : 'Add tip jar')}
        <TipJarServiceSheet navigation={navigation} onClose={close} visible={isOpen} />
      </>
    );
  }
  if (!show.has_tip_jar || show.tip_jars.length === 0) return null;
  return (
    <>
      {pill('Leave Tip')}
      <TipDialog onClose={close} paymentServicesArray={show.tip_jars} visible={isOpen} />
    </>
  );
}
