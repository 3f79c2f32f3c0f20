import { useEffect, useEffectEvent, useState } from 'react';
import * as APIManager from '@/services/APIManager';
import { isPending } from '@/ui_kit/loading/LoadStatus';
import { type Search, useSearch } from '@/ui_kit/loading/useSearch';

/** Milliseconds. */
const tick = 1000;

/**
 * Looks at the text once a second, and searches it if it is new, no search is under way and the
 * server is connected. `search` gives nothing when it fails.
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
    // What an earlier term has found stays for a second at most.
    found: isSearching && isSlow ? [] : loadStatus.found,
  };
}
