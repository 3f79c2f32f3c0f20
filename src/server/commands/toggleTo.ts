import type { RequestResult } from '@/core/requests/RequestResult';
import type { Outcome } from './operation';

/**
 * Sets a value through a command that can only toggle it; `serverValue` is the server's value as far as
 * the app knows. If the response shows that `serverValue` was out of date, the command is sent once more.
 */
export async function toggleTo<Answer>(
  isWanted: boolean,
  serverValue: boolean,
  toggle: () => Promise<Outcome<Answer>>,
  isOn: (answer: Answer) => boolean | undefined,
): Promise<RequestResult> {
  if (serverValue === isWanted) return { ok: true };
  const outcome = await toggle();
  return outcome.ok && isOn(outcome.body) === !isWanted ? toggle() : outcome;
}
