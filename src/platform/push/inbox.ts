/**
 * Delivers each value once, to one listener at a time. The latest value that arrives while there is
 * none waits for the next listener.
 */
export function inbox<Value>() {
  let listener: ((value: Value) => void) | null = null;
  let waiting: { value: Value } | null = null;
  return {
    put(value: Value): void {
      if (listener) listener(value);
      else waiting = { value };
    },
    watch(next: (value: Value) => void): () => void {
      listener = next;
      if (waiting) next(waiting.value);
      waiting = null;
      return () => {
        if (listener === next) listener = null;
      };
    },
  };
}
