import { shallowEqual } from 'react-redux';
import { watchSession } from '../store/session';
import { asFailure, type RequestResult } from './RequestResult';

interface Change<Value> {
  /** Identifies the thing that is changed. Changes with the same key share a queue. */
  key?: unknown;
  /** The server's value. Ignored while an earlier change is pending: the queue knows better. */
  before: Value;
  value: Value;
  /**
   * Sends `value` and reports its own failure. Never runs for a change that a later one replaces.
   * `serverValue` is the server's value, which a command that can only toggle needs (see `toggleTo`).
   */
  send: (serverValue: Value) => Promise<RequestResult>;
  /** Runs for the last change only, once the queue is empty, with the value that the server has. */
  settle?: (serverValue: Value) => void;
}

interface Queue<Value> {
  latest: Change<Value>;
  isSameUser: () => boolean;
  result?: Promise<RequestResult>;
}

/**
 * Queues changes that the user can repeat before the response has come, such as a like. Only one
 * request per thing is in flight, so the server cannot apply them out of order; after its response
 * the latest change is sent, if that differs. All callers get the result of the last request.
 */
export function changeQueue<Value>() {
  const queues = new Map<unknown, Queue<Value>>();

  async function drain(queue: Queue<Value>): Promise<RequestResult> {
    let serverValue = queue.latest.before;
    while (true) {
      const change = queue.latest;
      const result = await change.send(serverValue).catch(asFailure);
      if (!queue.isSameUser()) return result;
      if (result.ok) serverValue = change.value;

      // A failed request may have been applied all the same, so a later change always follows it.
      const isDone = result.ok
        ? shallowEqual(queue.latest.value, serverValue)
        : queue.latest === change;
      if (isDone) {
        queues.delete(change.key);
        queue.latest.settle?.(serverValue);
        return result;
      }
    }
  }

  return (change: Change<Value>): Promise<RequestResult> => {
    const pending = queues.get(change.key);
    const queue: Queue<Value> = pending?.isSameUser()
      ? pending
      : { latest: change, isSameUser: watchSession() };
    queues.set(change.key, queue);
    queue.latest = change;
    queue.result ??= drain(queue);
    return queue.result;
  };
}
