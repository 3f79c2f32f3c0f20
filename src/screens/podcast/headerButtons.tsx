import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import { device } from '@/platform/device';
import type { PodcastDetails } from '@/state/catalogue/records';
import { useIsSubscribed } from '@/state/library/subscriptions';
import { PillButton } from '@/ui_kit/buttons/PillButton';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { TipDialog } from '../tips/TipDialog';
import { TipJarServiceSheet } from '../tips/TipJarServiceSheet';

interface SubscribeProps {
  podcastID: number;
  onChange: (isWanted: boolean) => void;
}

export function SubscribeButton({ podcastID, onChange }: SubscribeProps) {
  const isSubscribing = useSelector(({ podcasts }) => podcasts.isSubscribing);
  const isSubscribed = useIsSubscribed(podcastID);

  const press = () => {
    if (!isSubscribed) RateAppPrompt();
    onChange(!isSubscribed);
  };

  return (
    <HeaderPill
      fill={isSubscribed ? colours.white : colours.splashYellow}
      isBusy={isSubscribing}
      onPress={press}
      title={isSubscribed ? 'Subscribed to show' : 'Subscribe to Show'}
    />
  );
}

interface TipProps {
  show: PodcastDetails;
  navigation: NavigationHandle;
}

/**
 * Opens the show's tip jars for a listener, and the tip jar set-up for the show's owner. Tips are
 * allowed on Android only.
 */
export function TipButton({ show, navigation }: TipProps) {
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

interface PillProps {
  title: string;
  fill: string;
  isBusy?: boolean;
  onPress: () => void;
}

/** A button in a show's header. Stays pressable while `isBusy`. */
const HeaderPill = ({ title, fill, isBusy, onPress }: PillProps) => (
  <PillButton
    colours={{
      fill,
      title: colours.headingBlack,
      border: colours.splashYellow,
      spinner: colours.buttonGrey,
    }}
    hitSlop={{ bottom: 2, top: 2 }}
    loading={isBusy}
    onPress={onPress}
    style={styles.pill}
    title={title}
    titleStyle="medium-bold"
  />
);

const styles = StyleSheet.create({
  pill: { borderWidth: 2, marginTop: CorValues.padding, minHeight: 40, minWidth: '48%' },
});
