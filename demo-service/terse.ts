import { isRecord, isV2Path } from './answers/call.ts';
import type { Writer } from './holes.ts';

/** Never empty: the ids that a response is about, and the faces of a group, which has members. */
const filled = ['id_array', 'member_pictures'];

function withEmptyLists(value: unknown): unknown {
  if (Array.isArray(value)) return [];
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [
      name,
      filled.includes(name) ? field : withEmptyLists(field),
    ]),
  );
}

const isEmpty = (value: unknown) => value === null || (Array.isArray(value) && value.length === 0);

function withoutEmptyFields(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutEmptyFields);
  if (!isRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value)
      .filter(([, field]) => !isEmpty(field))
      .map(([name, field]) => [name, withoutEmptyFields(field)]),
  );
}

/** Whether the status says as much as this v2 response. */
const isNeedless = (body: unknown) =>
  isEmpty(body) || (isRecord(body) && Object.keys(body).every((name) => name === 'success'));

/**
 * A `Writer` for a service that has nothing (`empty`: every list is), or that says no more than it
 * has to (`terse`): it leaves out nulls and empty lists, and on v2 paths a body that says only that
 * the request succeeded.
 */
export const writeLess =
  ({ empty, terse }: { empty: boolean; terse: boolean }): Writer =>
  (answer, name) => {
    const given = empty ? withEmptyLists(answer) : answer;
    if (!terse) return JSON.stringify(given);
    return isV2Path(name) && isNeedless(given) ? '' : JSON.stringify(withoutEmptyFields(given));
  };
