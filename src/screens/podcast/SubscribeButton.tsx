import { useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { useIsSubscribed } from '@/state/library/subscriptions';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { HeaderPill } from './HeaderPill';

interface Props {
  podcastID: number;
  onChange: (isWanted: boolean) => void;
}

export function SubscribeButton({ podcastID, onChange }: Props) {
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
