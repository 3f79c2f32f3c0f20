import { useEffect, useState } from 'react';

/**
 * A search field's text, and the debounced term to search for. The term is trimmed unless
 * `keepsBlanks` is set. Emptying the field clears the term immediately.
 */
export function useSearchText(debounceTime = 300, { keepsBlanks = false } = {}) {
  const [text, setText] = useState('');
  const [term, setTerm] = useState('');
  const termOf = (written: string) => (keepsBlanks ? written : written.trim());
  const typed = termOf(text);

  useEffect(() => {
    const timer = setTimeout(() => setTerm(typed), debounceTime);
    return () => clearTimeout(timer);
  }, [typed, debounceTime]);

  return {
    text,
    term,
    changeText: (next: string) => {
      setText(next);
      if (!termOf(next)) setTerm('');
    },
    /** Skips the debounce and searches for the current text. */
    settle: () => setTerm(typed),
  };
}
