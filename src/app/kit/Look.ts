import type { ReactElement } from 'react';

/** A component as it looks with some made-up data. */
export interface Look {
  name: string;
  look: ReactElement;
}
