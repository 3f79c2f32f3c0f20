/** Constants that the whole app shares. Values only, no behaviour. */

export * from './appInfo';
export * from './labels';
export * from './lists';
export * from './notices';
export * from './places';
export * from './server';
export * from './sharing';
