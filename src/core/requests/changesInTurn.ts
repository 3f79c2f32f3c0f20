import { getLoggedInUserAccessToken } from '../store/session';
import { unchanged } from './unchanged';

interface Change<Value, Reply> {
  /** What is changed. */
  key?: unknown;
  before: Value;
  value: Value;
  send: () => Promise<Reply>;
  /** Learns what the server has once all answers are there, and what it was last asked for. */
  settle: (held: Value, asked: Value) => void;
}

/** For what the user may change again before the answer has come. */
export function changesInTurn<Value>() {
  const underWay = new Map<
    unknown,
    { sent: number; answered: number; asked: Value; held: Value; heldSince: number }
  >();

  return async <Reply extends { ok: boolean }>({
    key,
    before,
    value,
    send,
    settle,
  }: Change<Value, Reply>): Promise<Reply> => {
    const isSameUser = unchanged(getLoggedInUserAccessToken);
    const changes = underWay.get(key) ?? {
      sent: 0,
      answered: 0,
      asked: value,
      held: before,
      heldSince: 0,
    };
    underWay.set(key, changes);
    changes.asked = value;
    changes.sent += 1;
    const turn = changes.sent;

    const reply = await send();
    changes.answered += 1;
    if (reply.ok && turn > changes.heldSince) {
      changes.held = value;
      changes.heldSince = turn;
    }
    if (changes.answered === changes.sent) {
      underWay.delete(key);
      if (isSameUser()) settle(changes.held, changes.asked);
    }
    return reply;
  };
}
