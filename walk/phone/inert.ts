/**
 * A native module of which only the given members matter. All others are functions that do nothing,
 * or `Class` if their name is that of a class.
 */
export const inert = <Members extends object>(members: Members, Class?: unknown): Members =>
  new Proxy(members, {
    get: (known, name) => {
      if (name in known || typeof name === 'symbol' || name === 'then') {
        return Reflect.get(known, name);
      }
      return Class && /^[A-Z]/.test(name) ? Class : async () => {};
    },
  });
