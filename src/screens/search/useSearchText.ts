import { useEffect, useState } from 'react';

/** Milliseconds without a change after which a text is searched. */
const settlingTime = 300;

/** What stands in the search field, and the term that is searched for it. */
export function useSearchText() {
  const [text, setText] = useState('');
  const [term, setTerm] = useState('');
  const typed = text.trim();

  useEffect(() => {
    const timer = setTimeout(() => setTerm(typed), settlingTime);
    return () => clearTimeout(timer);
  }, [typed]);

  return {
    text,
    term,
    changeText: (next: string) => {
      setText(next);
      if (!next.trim()) setTerm('');
    },
    /** Searches what is typed without waiting. */
    settle: () => setTerm(typed),
  };
}
