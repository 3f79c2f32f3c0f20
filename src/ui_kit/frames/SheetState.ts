import { createContext } from 'react';

/**
 * The state of the sheet that contains a component; undefined on a page. A closing sheet keeps its
 * children mounted until it has slid out.
 */
export const SheetState = createContext<'open' | 'closing' | undefined>(undefined);
