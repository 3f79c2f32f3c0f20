import { refuse } from './answers/call.ts';
import { answerCommand } from './answers/commands.ts';
import { answerPath, methodOf, type Reply } from './answers/paths.ts';
import { closeSockets, type Fault, makeCall, makeState, type State } from './state.ts';

type Fields = Record<string, unknown>;

const done: Reply = { status: 200, body: { success: true } };

/** The calls that tests and people steer the service with. */
const controls: Record<
  string,
  (state: State, fields: Fields, origin: string) => Reply | Promise<Reply>
> = {
  'POST /control/reset': (state) => {
    closeSockets(state);
    Object.assign(state, makeState());
    return done;
  },
  'GET /control/log': ({ log }) => ({ status: 200, body: log }),
  'POST /control/fault': (state, { match, answer, times = 1 }) => {
    const isAnswer = answer === 'drop' || (typeof answer === 'object' && answer !== null);
    if (typeof match !== 'string' || typeof times !== 'number' || !isAnswer) {
      refuse('A fault is {match, answer, times}.');
    }
    state.faults.push({ match, answer: answer as Fault['answer'], times });
    return done;
  },
  'POST /control/sockets': (state, { close, refuse: milliseconds = 0 }) => {
    if (close === true) closeSockets(state);
    state.refusesSocketsUntil = Date.now() + Number(milliseconds);
    return done;
  },
  'POST /control/act': actAs,
};

/** Does what a path or command does, as somebody else, and answers what they would get. */
async function actAs(state: State, fields: Fields, origin: string): Promise<Reply> {
  const { as, command, path, method, ...sent } = fields;
  const me =
    [...state.world.people.values()].find(({ username }) => username === as) ??
    refuse(`Nobody is called "${as}".`);
  if (typeof command === 'string') {
    const call = makeCall(state, origin, {}, sent);
    return { status: 200, body: answerCommand(command, { ...call, me }) };
  }
  const { pathname, searchParams } = new URL(String(path), `${origin}/`);
  const call = makeCall(state, origin, Object.fromEntries(searchParams), sent);
  return answerPath(pathname, String(method ?? methodOf(pathname)), call, () => me);
}

export async function answerControl(
  state: State,
  name: string,
  body: unknown,
  origin: string,
): Promise<Reply> {
  const control = Object.hasOwn(controls, name) ? controls[name] : undefined;
  if (!control) return { status: 404, body: { error: `There is no "${name}".` } };
  try {
    return await control(state, (body ?? {}) as Fields, origin);
  } catch (failure) {
    return { status: 400, body: { error: failure instanceof Error ? failure.message : failure } };
  }
}
