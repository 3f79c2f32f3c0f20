/** The noun that goes with a count: "Like" for 1, "Likes" for any other. */
export const nounFor = (count: number, noun: string) => (count === 1 ? noun : `${noun}s`);

/** "1 Like", "2 Likes". */
export const counted = (count: number, noun: string) => `${count} ${nounFor(count, noun)}`;
