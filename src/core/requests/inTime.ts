/** The answer, if it comes within so many milliseconds; else the failure of one that never came. */
export function inTime<Answer>(
  milliseconds: number,
  answer: Promise<Answer>,
): Promise<Answer | { ok: false }> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => resolve({ ok: false }), milliseconds);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
