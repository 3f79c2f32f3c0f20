import type { Outcome } from './operation';

/**
 * Sets a value through a command that can only toggle it. If the response shows the opposite, the
 * app's copy was out of date, and the command is sent once more.
 */
export async function toggleTo<Answer>(
  isWanted: boolean,
  toggle: () => Promise<Outcome<Answer>>,
  isOn: (answer: Answer) => boolean | undefined,
): Promise<Outcome> {
  const outcome = await toggle();
  return outcome.ok && isOn(outcome.body) === !isWanted ? toggle() : outcome;
}
