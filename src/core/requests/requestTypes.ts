/** The three action types of one request; a type that is left out is not dispatched. */
export interface RequestTypes {
  requestType?: string;
  successType?: string;
  failureType?: string;
}

/** The types of `GET_CATEGORIES`: `GET_CATEGORIES_REQUEST` and so on. */
export const requestTypes = <Name extends string, End extends string = 'FAILURE'>(
  name: Name,
  failure = 'FAILURE' as End,
) => ({
  requestType: `${name}_REQUEST` as const,
  successType: `${name}_SUCCESS` as const,
  failureType: `${name}_${failure}` as const,
});
