/** Phones tell screen readers about rows from top to bottom, so the list's own cell will do. */
export const ListCell = undefined;
