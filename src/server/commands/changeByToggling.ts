import { type Change, change } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { failureReporter } from '@/core/toast/failureReporter';
import type { Outcome } from './command';

interface Toggling<Answer> extends Omit<Change<boolean, RequestResult>, 'send'> {
  toggle: () => Promise<Outcome<Answer>>;
  /** The new value according to the response, if it says so. */
  valueIn: (answer: Answer) => boolean | undefined;
}

/**
 * Changes something through a command that can only toggle it, such as a like. The change is shown at
 * once, and taken back with an error if it fails.
 */
export async function changeByToggling<Answer>({
  toggle,
  valueIn,
  ...wanted
}: Toggling<Answer>): Promise<RequestResult> {
  const { value } = wanted;
  const reportFailure = failureReporter();
  const result = await change({
    ...wanted,
    async send(serverValue) {
      if (serverValue === value) return { ok: true };
      const outcome = await toggle();
      // The server's value may have been another one, for example through another device.
      return outcome.ok && valueIn(outcome.body) === !value ? toggle() : outcome;
    },
  });
  if (!result.ok) reportFailure();
  return result;
}
