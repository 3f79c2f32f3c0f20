// Not used by the app yet.

/** All constants as one module. */

export * from './appInfo';
export * from './labels';
export * from './lists';
export * from './notices';
export * from './places';
export * from './server';
export * from './sharing';
