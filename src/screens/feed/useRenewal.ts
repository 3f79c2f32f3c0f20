import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import * as AppManager from '@/services/AppManager';
import type { ScrollEvent } from '@/ui_kit/lists/LoadMoreList';
import { isPending, type LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { useOnReconnect } from '@/ui_kit/loading/useOnReconnect';

interface Feed extends Pick<LoadStatus, 'state'> {
  mayRenew: () => boolean;
  renew: (mayGoAbove: () => boolean) => void;
}

/**
 * Brings an old feed's new posts while its top is in view, such as at the return to the app after a night.
 * Further down, they could move the post that is being read. Call the returned function on each scroll.
 */
export function useRenewal({ state, mayRenew, renew }: Feed): (event: ScrollEvent) => void {
  const position = useRef(0);
  const isFocused = useIsFocused();
  const isAtTop = () => position.current <= 0;
  const isDue = () => isAtTop() && mayRenew();
  const renewAtTop = () => {
    if (!isDue()) return;
    // Without a connection, the request would raise an alert that nobody has asked for.
    AppManager.checkInternetIsConected(false, (isOnline) => isOnline && renew(isDue));
  };

  const handleReturn = useEffectEvent(renewAtTop);
  const isLoading = isPending({ state });
  useEffect(() => {
    if (!isFocused || isLoading) return;
    handleReturn();
    const changes = AppState.addEventListener('change', (newState) => {
      if (newState === 'active') handleReturn();
    });
    return () => changes.remove();
  }, [isFocused, isLoading]);
  // For a return without a connection.
  useOnReconnect(renewAtTop);

  return ({ nativeEvent }) => {
    const wasAtTop = isAtTop();
    position.current = nativeEvent.contentOffset.y;
    if (!wasAtTop) renewAtTop();
  };
}
