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

/** Recognises the correction of a text that the app has replaced by then, and removes it. */
export function useCorrections() {
  const replacedAt = useRef(Number.NEGATIVE_INFINITY);
  const [dropped, setDropped] = useState<string | null>(null);
  useEffect(() => {
    if (dropped !== null) setDropped(null);
  }, [dropped]);

  return {
    /** Call this when the app replaces the text. */
    noteReplacement: () => {
      replacedAt.current = performance.now();
    },
    /** Drops a field's new text if it is such a correction, and returns whether it was. */
    drop: (after: string, before: string): boolean => {
      const isRecent = performance.now() - replacedAt.current < 400;
      const isKeystroke = after.slice(0, -1) === before;
      const isLate = correctsAfterPress() && isRecent && !isKeystroke;
      if (isLate) setDropped(after);
      return isLate;
    },
    /**
     * The dropped text, to render once in place of the right one. React Native changes a field only
     * if the text differs from the last one rendered, so otherwise the correction would stay in it.
     */
    dropped,
  };
}
