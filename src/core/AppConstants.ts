/** The vocabulary that the whole app shares. It has values only, no behaviour. */
export * from './constants/labels';
export * from './constants/lists';
export * from './constants/notices';
export * from './constants/places';
export * from './constants/server';
export * from './constants/sharing';
export * from './constants/theApp';
