import { useEffect, useState } from 'react';

/**
 * What stands in a search field, and the term that is searched for it: the text without blanks around
 * it, unless they are to be kept, once it has stayed the same for some milliseconds. An emptied field
 * has no term at once.
 */
export function useSearchText(settlingTime = 300, { keepsBlanks = false } = {}) {
  const [text, setText] = useState('');
  const [term, setTerm] = useState('');
  const termOf = (written: string) => (keepsBlanks ? written : written.trim());
  const typed = termOf(text);

  useEffect(() => {
    const timer = setTimeout(() => setTerm(typed), settlingTime);
    return () => clearTimeout(timer);
  }, [typed, settlingTime]);

  return {
    text,
    term,
    changeText: (next: string) => {
      setText(next);
      if (!termOf(next)) setTerm('');
    },
    /** Searches what is typed without waiting. */
    settle: () => setTerm(typed),
  };
}
