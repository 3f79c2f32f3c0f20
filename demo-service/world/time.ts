/** Milliseconds, as all times of the world. */
export const day = 24 * 60 * 60 * 1000;
