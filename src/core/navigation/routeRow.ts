/** The two root stacks: before sign-in, and the signed-in app. */
export const rootNavigators = { onboarding: 'Onboarding', home: 'Home' } as const;

export type RootRoute = (typeof rootNavigators)[keyof typeof rootNavigators];

interface Row<Key extends string = string, Params = unknown> {
  key: Key;
  stacks: RootRoute[];
  /** Never set at runtime: this field only carries the type. */
  params?: Params;
}

export type ParamsOf<Route> = Route extends Row<string, infer Params> ? Params : never;

/** Declares the type of a route's params. */
export const takes = <Params extends object>(): Params | undefined => undefined;

const routeIn =
  (...stacks: RootRoute[]) =>
  <Key extends string, Params = Record<string, never>>(
    key: Key,
    params?: Params,
  ): Row<Key, Params> => ({ key, stacks, params });

export const onboarding = routeIn(rootNavigators.onboarding);
export const home = routeIn(rootNavigators.home);
export const both = routeIn(rootNavigators.onboarding, rootNavigators.home);

/** The names of the routes, by their keys. */
export const byKey = <Table extends Record<string, Row>>(table: Table) =>
  Object.fromEntries(Object.entries(table).map(([name, { key }]) => [key, name])) as {
    readonly [Name in keyof Table as Table[Name]['key']]: Name;
  };
