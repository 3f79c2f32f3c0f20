import { useEffect, useRef, useState } from 'react';
import { device } from '@/platform/device';

/**
 * An iPhone corrects the word being typed when something else is pressed, such as "Post" or a
 * suggestion, but reports it some milliseconds after the press.
 */
const correctsAfterPress = () => device.system === 'ios';

/** Await this after a press, before reading the text that was typed. */
export async function lastCorrection(): Promise<void> {
  if (correctsAfterPress()) await new Promise<void>((resolve) => setTimeout(resolve, 100));
}

/** Recognises and removes the correction of a text that the app has replaced since. */
export function useCorrections() {
  const replacedAt = useRef(Number.NEGATIVE_INFINITY);
  const [late, setLate] = useState<string | null>(null);
  useEffect(() => {
    if (late !== null) setLate(null);
  }, [late]);

  return {
    /** Call this when the app replaces the text. */
    begin: () => {
      replacedAt.current = performance.now();
    },
    /** Whether the field's new text is such a correction: a key would only add one character. */
    isLate: (before: string, after: string) => {
      const isLate =
        correctsAfterPress() &&
        performance.now() - replacedAt.current < 400 &&
        after.slice(0, -1) !== before;
      if (isLate) setLate(after);
      return isLate;
    },
    /**
     * The correction, to render once in place of the text. React Native changes a field only if the
     * text differs from the last one rendered, so without this the correction would stay in it.
     */
    late,
  };
}
