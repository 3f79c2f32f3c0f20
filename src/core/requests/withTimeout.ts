import { startTimeout } from '../timing/startTimeout';

/**
 * Resolves to the promise's result, or to a failure without a message if the timeout comes first.
 */
export function withTimeout<Answer>(
  milliseconds: number,
  answer: Promise<Answer>,
): Promise<Answer | { ok: false }> {
  return new Promise((resolve, reject) => {
    const cancelTimeout = startTimeout(milliseconds, () => resolve({ ok: false }));
    answer.then(resolve, reject).finally(cancelTimeout);
  });
}
