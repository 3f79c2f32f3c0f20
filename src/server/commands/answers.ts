import { notNull } from '@/core/records/emptiness';
import {
  flag,
  isRecord,
  number,
  oneOf,
  orElse,
  record,
  requestedList,
  type Shape,
} from '@/core/records/shapes';
import { ids } from '../caches/entityRecords';

/** Shapes shared by the responses of many commands. */

/** For a response that counts only with `success: true`. */
export const success = oneOf([true]);
export const confirmation = record({ success });

/** For a secondary list in a response, which may be missing or invalid. */
export const idsOrEmpty = orElse(ids, []);

/** For the requested list, which the server may leave out when it is empty. */
export const requestedIDs = requestedList(number);

const envelope = ['message_id', 'request_id'];

/**
 * Rejects a response that has nothing but its ids, because that is how a failed command may look.
 * Use it for responses that have other fields besides the requested list.
 */
export const unlessBlank =
  <Answer>(shape: Shape<Answer>): Shape<Answer> =>
  (given) => {
    const fields = isRecord(given) ? Object.entries(given) : [];
    const isBlank = !fields.some(([name, value]) => notNull(value) && !envelope.includes(name));
    return isBlank ? undefined : shape(given);
  };

/** A list of ids in the field `name`, with `last_page`. */
export const idPage = <Name extends string>(name: Name) =>
  unlessBlank(
    record({ [name]: requestedIDs } as Record<Name, Shape<number[]>>, { last_page: flag }),
  );
