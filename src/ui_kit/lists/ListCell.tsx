/** Native screen readers go through rows from top to bottom, so the default cell is enough. */
export const ListCell = undefined;
