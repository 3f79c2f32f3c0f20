/** Not needed natively, where a press ends as soon as something else takes its touch. */
export const ignoreClick = (): void => {};
