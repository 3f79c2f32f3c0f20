import { useState } from 'react';
import { useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { HeaderPill } from './HeaderPill';

interface Props {
  isSubscribed: boolean;
  /** Resolves when the server has answered this change and all later ones. */
  onChange: (isWanted: boolean) => Promise<unknown>;
}

/** Shows at once what was asked for; once the server has answered, what is. */
export function SubscribeButton({ isSubscribed, onChange }: Props) {
  const isSubscribing = useSelector(({ podcasts }) => podcasts.isSubscribing);
  const [wanted, setWanted] = useState<boolean>();
  const isShown = wanted ?? isSubscribed;

  const press = async () => {
    if (!isShown) RateAppPrompt();
    setWanted(!isShown);
    await onChange(!isShown);
    setWanted(undefined);
  };

  return (
    <HeaderPill
      fill={isShown ? colours.white : colours.splashYellow}
      isBusy={isSubscribing}
      onPress={press}
      title={isShown ? 'Subscribed to show' : 'Subscribe to Show'}
    />
  );
}
