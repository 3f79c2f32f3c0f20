import type { ReactNode, Ref } from 'react';

export interface SlidingRowHandle {
  openRight(): void;
  close(): void;
}

/** A row that a drag to the left slides off what lies behind its right end. A tap slides it back. */
export interface SlidingRowProps {
  behind: ReactNode;
  onOpen: () => void;
  /** Must not be see-through. */
  children: ReactNode;
  ref: Ref<SlidingRowHandle>;
}
