import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import * as AppManager from '@/services/AppManager';
import type { ScrollEvent } from '@/ui_kit/lists/LoadMoreList';
import { useOnReconnect } from '@/ui_kit/loading/useOnReconnect';

interface Feed {
  isOld: () => boolean;
  loadMore?: () => void;
}

/**
 * Brings an old feed's new posts once its top is in view, such as at the return to the app after a night.
 * Further down, they could move the post that is being read. Call the returned function on each scroll.
 */
export function useRenewal({ isOld, loadMore }: Feed): (event: ScrollEvent) => void {
  const position = useRef(0);
  const isFocused = useIsFocused();
  const renewAtTop = () => {
    if (position.current > 0 || !isOld()) return;
    // Without a connection, the request would raise an alert that nobody has asked for.
    AppManager.checkInternetIsConected(false, (isOnline) => isOnline && loadMore?.());
  };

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
    const wasBelow = position.current > 0;
    position.current = nativeEvent.contentOffset.y;
    if (wasBelow) renewAtTop();
  };
}
