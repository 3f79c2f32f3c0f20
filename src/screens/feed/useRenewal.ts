import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import type { ScrollEvent } from '@/ui_kit/lists/LoadMoreList';
import { useOnReconnect } from '@/ui_kit/loading/useOnReconnect';

/**
 * Brings an old feed's new posts while its top is in view, such as at the return to the app after a night.
 * Further down, they could move the post that is being read. Call the returned function on each scroll.
 */
export function useRenewal(renew: (isAtTop: () => boolean) => void): (event: ScrollEvent) => void {
  const position = useRef(0);
  const isFocused = useIsFocused();
  const isAtTop = () => position.current <= 0;
  const renewAtTop = () => renew(isAtTop);

  const handleReturn = useEffectEvent(renewAtTop);
  useEffect(() => {
    if (!isFocused) return;
    handleReturn();
    const changes = AppState.addEventListener('change', (state) => {
      if (state === 'active') handleReturn();
    });
    return () => changes.remove();
  }, [isFocused]);
  // For a return without a connection.
  useOnReconnect(renewAtTop);

  return ({ nativeEvent }) => {
    const wasAtTop = isAtTop();
    position.current = nativeEvent.contentOffset.y;
    if (!wasAtTop) renewAtTop();
  };
}
