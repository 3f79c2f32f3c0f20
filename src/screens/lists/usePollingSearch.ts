import { useEffect, useEffectEvent, useState } from 'react';
import * as APIManager from '@/services/APIManager';
import { isPending } from '@/ui_kit/loading/LoadStatus';
import { type Search, useSearch } from '@/ui_kit/loading/useSearch';

/** The polling interval, in milliseconds. */
const pollInterval = 1000;

/**
 * Polls `text` once a second, and searches for it if it has changed, no search is in flight and the
 * websocket is connected. `search` resolves to undefined on failure.
 */
export function usePollingSearch<Found>(
  text: string,
  search: (term: string) => Promise<Found[] | undefined>,
): Search<Found[]> {
  const [term, setTerm] = useState('');
  const [isDisconnected, setDisconnected] = useState(false);
  const [wasSearchingAtPoll, setSearchingAtPoll] = useState(false);
  const loadStatus = useSearch(term, async () => (term === '' ? [] : search(term)));
  const isSearching = isPending(loadStatus);

  const poll = useEffectEvent(() => {
    const isConnected = APIManager.checkWebSocketConnected();
    setDisconnected(!isConnected);
    setSearchingAtPoll(isSearching);
    if (isConnected && !isSearching) setTerm(text);
  });
  useEffect(() => {
    const timer = setInterval(() => poll(), pollInterval);
    return () => clearInterval(timer);
  }, []);

  return {
    ...loadStatus,
    state: isDisconnected && text !== term ? 'failed' : loadStatus.state,
    // The previous term's results stay visible until a poll finds the new search still in flight.
    found: isSearching && wasSearchingAtPoll ? [] : loadStatus.found,
  };
}
