/** On the phones the navigator follows the system's own back button; see useBrowserBack.web.ts. */
export const useBrowserBack = () => {};
