/** The three action types of one request; a type that is left out is not dispatched. */
export interface RequestTypes {
  requestType?: string;
  successType?: string;
  failureType?: string;
}

/** For `GET_CATEGORIES`, returns `GET_CATEGORIES_REQUEST` and its success and failure types. */
export const requestTypes = <Name extends string, End extends string = 'FAILURE'>(
  name: Name,
  failure = 'FAILURE' as End,
) => ({
  requestType: `${name}_REQUEST` as const,
  successType: `${name}_SUCCESS` as const,
  failureType: `${name}_${failure}` as const,
});
