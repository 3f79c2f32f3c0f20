import { type Find, sendOnce } from '@/core/requests/sendOnce';
import { getState } from '@/core/store';
import { checkWebSocketConnected } from '../socket/connection';
import type { Outcome } from './command';

/** `sendOnce` for a command. One that has waited for a connection in vain was never sent. */
export const askOnce = <Answer>(
  content: unknown,
  ask: () => Promise<Outcome<Answer>>,
  find: Find<Answer>,
) =>
  sendOnce(
    content,
    async (): Promise<Outcome<Answer>> => {
      const isWaiting = !checkWebSocketConnected();
      const { apiConnectionCount } = getState();
      const outcome = await ask();
      const isUnsent = isWaiting && getState().apiConnectionCount === apiConnectionCount;
      return outcome.ok || !isUnsent ? outcome : { ...outcome, isUnsent };
    },
    find,
  );
