import { flag, oneOf, orElse, record, type Shape } from '@/core/records/shapes';
import { ids } from '../caches/entityRecords';

/** Shapes shared by the responses of many commands. */

/** For a response that counts only with `success: true`. */
export const success = oneOf([true]);
export const confirmation = record({ success });

/**
 * For a secondary list in a response. Use `ids` for the requested list, whose absence is a failure.
 */
export const idsOrEmpty = orElse(ids, []);

/** Defaults to true, so that paging stops unless the server reports another page. */
export const isLastPage = orElse(flag, true);

/** A response with `last_page` and a list of ids in the field `name`. */
export const idPage = <Name extends string>(name: Name) =>
  record({ last_page: isLastPage, ...({ [name]: ids } as Record<Name, Shape<number[]>>) });
