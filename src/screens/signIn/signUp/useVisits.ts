import { useState } from 'react';
import { pageOf, type SignUpPage } from './pageTables';

/** One visit to a sign-up page. Going back starts a new visit, which remounts the step. */
export interface Visit {
  key: number;
  page: SignUpPage;
  /** The back stack, with the most recent page last. */
  history: SignUpPage[];
}

interface Visits {
  current: Visit;
  previous?: Visit;
}

/**
 * The navigation state of the sign-up. A move is ignored unless its `from` visit is still current,
 * so a double tap or a late response for a skipped step can't advance twice.
 */
export function useVisits() {
  const [visits, setVisits] = useState<Visits>(() => ({
    current: { key: 0, page: pageOf('none', 1), history: [] },
  }));

  const move = (from: Visit, page: SignUpPage, history: SignUpPage[]) =>
    setVisits((now) =>
      now.current === from
        ? { current: { key: from.key + 1, page, history }, previous: from }
        : now,
    );

  return {
    ...visits,
    pushPage: (from: Visit, pageIndex: number, userType = from.page.userType) =>
      move(from, pageOf(userType, pageIndex), [...from.history, from.page]),
    popPage: (from: Visit) => {
      const page = from.history.at(-1);
      if (page) move(from, page, from.history.slice(0, -1));
    },
  };
}
