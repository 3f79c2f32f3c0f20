/** The vocabulary that the whole app shares. It has values only, no behaviour. */

export * from './appInfo';
export * from './labels';
export * from './lists';
export * from './notices';
export * from './places';
export * from './server';
export * from './sharing';
