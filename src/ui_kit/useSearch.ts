import { useEffect, useState } from 'react';

export interface Search<Found> {
  isSearching: boolean;
  hasFailed: boolean;
  /** While it is searching, this is still what an earlier term has found. */
  found?: Found;
  tryAgain: () => void;
}

/**
 * Searches each term once; `search` gives nothing when it fails. An answer that comes when the term is
 * another one is dropped.
 */
export function useSearch<Found>(
  term: string,
  search: (term: string) => Promise<Found | undefined>,
): Search<Found> {
  const [attempt, setAttempt] = useState(0);
  const [answer, setAnswer] = useState<{ question: string; found?: Found }>();
  const question = `${attempt} ${term}`;

  useEffect(() => {
    let isWanted = true;
    search(term).then((found) => {
      if (isWanted) setAnswer({ question, found });
    });
    return () => {
      isWanted = false;
    };
  }, [question, term, search]);

  const isSearching = answer?.question !== question;
  return {
    isSearching,
    hasFailed: !isSearching && !answer.found,
    found: answer?.found,
    tryAgain: () => setAttempt(attempt + 1),
  };
}
