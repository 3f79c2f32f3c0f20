import { useEffect, useEffectEvent, useState } from 'react';
import * as APIManager from '@/services/APIManager';
import { isPending } from '@/ui_kit/loading/LoadStatus';
import { type Search, useSearch } from '@/ui_kit/loading/useSearch';

/** The polling interval, in milliseconds. */
const tick = 1000;

/**
 * Polls `text` once a second, and searches for it if it has changed, no search is in flight and the
 * websocket is connected. `search` resolves to undefined on failure.
 */
export function useTickingSearch<Found>(
  text: string,
  search: (term: string) => Promise<Found[] | undefined>,
): Search<Found[]> {
  const [term, setTerm] = useState('');
  const [isCutOff, setCutOff] = useState(false);
  const [isSlow, setSlow] = useState(false);
  const loadStatus = useSearch(term, async () => (term === '' ? [] : search(term)));
  const isSearching = isPending(loadStatus);

  const look = useEffectEvent(() => {
    const isConnected = APIManager.checkWebSocketConnected();
    setCutOff(!isConnected);
    setSlow(isSearching);
    if (isConnected && !isSearching) setTerm(text);
  });
  useEffect(() => {
    const timer = setInterval(() => look(), tick);
    return () => clearInterval(timer);
  }, []);

  return {
    ...loadStatus,
    state: isCutOff && text !== term ? 'failed' : loadStatus.state,
    // The previous term's results stay visible for at most a second of the new search.
    found: isSearching && isSlow ? [] : loadStatus.found,
  };
}
