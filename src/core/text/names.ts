/** Replaces the curly quotes that iPhones type. The text keeps its length. */
export const withPlainQuotes = (text: string): string =>
  text.replace(/[‘’]/g, "'").replace(/[“”]/g, '"');

const comparable = (text: string) => withPlainQuotes(text).toLowerCase();

/** Whether typed text is part of a name or title, ignoring case and the shape of quotes. */
export const containsTyped = (name: string, typed: string): boolean =>
  comparable(name).includes(comparable(typed));
