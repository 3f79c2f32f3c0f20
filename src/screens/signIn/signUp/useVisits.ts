import { useState } from 'react';
import { pageOf, type SignUpPage } from './pageTables';

/** One showing of a page. A page that is returned to is a new visit, and its step begins afresh. */
export interface Visit {
  key: number;
  page: SignUpPage;
  /** The pages that the back arrow leads through, the nearest last. */
  history: SignUpPage[];
}

interface Visits {
  current: Visit;
  previous?: Visit;
}

/**
 * Where the sign-up stands. A move counts only while the visit that asks for it is the current one:
 * a second tap, or an answer to a step that was skipped meanwhile, moves nothing.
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
