import type { ReactNode, Ref } from 'react';

export interface SlidingRowHandle {
  openRight(): void;
  close(): void;
}

/** A row that slides left to reveal the actions behind its right end. A tap closes it again. */
export interface SlidingRowProps {
  behind: ReactNode;
  onOpen: () => void;
  /** Must have an opaque background. */
  children: ReactNode;
  ref: Ref<SlidingRowHandle>;
}
