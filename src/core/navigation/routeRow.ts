/** The two root stacks: before sign-in, and the signed-in app. */
export const rootNavigators = { onboarding: 'Onboarding', home: 'Home' } as const;

export type RootRoute = (typeof rootNavigators)[keyof typeof rootNavigators];

interface Row<Key extends string = string, Params = unknown> {
  stacks: RootRoute[];
  key?: Key;
  /** Never set at runtime: this field only carries the type. */
  params?: Params;
}

export type ParamsOf<Route> = Route extends Row<string, infer Params> ? Params : never;

const routeIn =
  (...stacks: RootRoute[]) =>
  <Key extends string = never>(key?: Key) => {
    const takes = <Params extends object>(): Row<Key, Params> => ({ stacks, key });
    return { ...takes<Record<string, never>>(), takes };
  };

export const onboarding = routeIn(rootNavigators.onboarding);
export const home = routeIn(rootNavigators.home);
export const both = routeIn(rootNavigators.onboarding, rootNavigators.home);

type KeyOf<Route extends Row, Name> = Route['key'] extends undefined
  ? Name
  : NonNullable<Route['key']>;

export const byKey = <Table extends Record<string, Row>>(table: Table) =>
  Object.fromEntries(Object.entries(table).map(([name, { key = name }]) => [key, name])) as {
    readonly [Name in keyof Table as KeyOf<Table[Name], Name>]: Name;
  };
