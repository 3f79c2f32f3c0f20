import { flag, oneOf, orElse, record, type Shape } from '@/core/records/shapes';
import { ids } from '../caches/entityRecords';

/** Shapes that the answers of many commands have. */

/** For an answer that has to say that it has worked. */
export const success = oneOf([true]);
export const confirmation = record({ success });

/** For a list beside the main content of an answer. An answer without the very list asked for has failed. */
export const idsOrNone = orElse(ids, []);

/** Where nothing says that more follows, nobody asks for more. */
export const isLast = orElse(flag, true);

/** The first so many ids of a list, under this name. */
export const idPage = <Name extends string>(name: Name) =>
  record({ last_page: isLast, ...({ [name]: ids } as Record<Name, Shape<number[]>>) });
