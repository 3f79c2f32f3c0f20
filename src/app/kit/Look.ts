import type { ReactElement } from 'react';

/** One example on the kit page: a component rendered with sample data. */
export interface Look {
  name: string;
  look: ReactElement;
}
