/*
 * Takes each HTTP request past a series of answerers until one of them replies: preflight, control
 * calls, faults, outside services, files and finally the API. The order matters. Control calls
 * leave before the log and the faults, so they appear in neither, and the writer set by a control
 * call touches only the API's replies at the end.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { isV2Path } from '../answers/call.ts';
import { answerPath, methodOf, type Reply, refusalOf } from '../answers/paths.ts';
import { answerControl } from '../control.ts';
import type { Response } from '../outside/external.ts';
import { answer } from '../outside/external.ts';
import { answerOutside } from '../outside/routes.ts';
import { applyFault, authenticate, makeCall, type State, tokenOf } from '../state.ts';
import { describe, readBody } from './body.ts';
import { sendFile } from './files.ts';
import { isFromThisMachine, isLocal } from './local.ts';

/** The built client's files are exempt from faults, whose `match` their names might contain. */
const clientFile = /^\/(assets\/|_expo\/|favicon\.ico$)/;

const forbidden: Reply = {
  status: 403,
  body: { error: 'Control calls are only taken from localhost.' },
};

/** Sets the CORS headers for a development client on another localhost port. */
function allowLocalOrigins({ headers }: IncomingMessage, response: ServerResponse) {
  const { origin = '', 'access-control-request-headers': wantedHeaders = '*' } = headers;
  // A request without an `Origin` has the empty string here and gets no CORS headers.
  if (!isLocal(origin)) return;
  const answers = {
    'Access-Control-Allow-Origin': origin,
    'Access-Control-Allow-Methods': 'GET, HEAD, POST, PUT, PATCH, DELETE',
    'Access-Control-Allow-Headers': wantedHeaders,
    'Access-Control-Expose-Headers': 'Accept-Ranges, Content-Length, Content-Range',
    Vary: 'Origin',
  };
  // Set one by one ahead of time, so that whichever `writeHead` runs later sends them too.
  for (const [name, value] of Object.entries(answers)) response.setHeader(name, value);
}

function send(response: ServerResponse, { status, headers, text }: Response) {
  response.writeHead(status, headers).end(text);
}

/** A string body is sent unencoded, so that a fault can respond with invalid JSON. */
function sendJson(response: ServerResponse, { status, body }: Reply) {
  send(
    response,
    answer('application/json', typeof body === 'string' ? body : JSON.stringify(body), status),
  );
}

export async function respond(
  state: State,
  clientFolder: string | undefined,
  request: IncomingMessage,
  response: ServerResponse,
) {
  // No keep-alive: browsers silently retry a request that is dropped on a reused connection.
  response.shouldKeepAlive = false;
  allowLocalOrigins(request, response);
  const { method = 'GET', url = '/', headers } = request;
  if (method === 'OPTIONS') {
    response.writeHead(204).end();
    return;
  }

  const origin = `http://${headers.host}`;
  // The captured group keeps everything after the first question mark: "/x?q=a?b" gives "/x" and
  // "q=a?b".
  const [path = '/', search = ''] = url.split(/\?(.*)/s);
  const query = new URLSearchParams(search);
  // A refusal is only kept for now, so that an unreadable request is still logged and can still
  // meet a fault.
  const { body, refusal } = await readBody(request);
  if (path.startsWith('/control/')) {
    if (!isFromThisMachine(headers)) return sendJson(response, forbidden);
    if (refusal) return sendJson(response, refusalOf(path, refusal));
    return sendJson(response, await answerControl(state, `${method} ${path}`, body, origin));
  }

  // Comes before the faults, so that dropped requests are in the log too.
  state.log.push({
    at: Date.now(),
    kind: 'rest',
    method,
    path: url,
    headers,
    body: describe(body),
  });
  const fault = clientFile.test(path) ? undefined : await applyFault(state, url);
  // "drop" stops before the request has any effect. "lose" also cuts the connection but carries on
  // below, so the request does its work and only the reply is lost.
  if (fault === 'drop') return request.socket.destroy();
  if (fault === 'lose') request.socket.destroy();
  else if (fault) return sendJson(response, fault);
  if (refusal) return sendJson(response, refusalOf(path, refusal));

  const { authorization = '' } = headers;
  const external = { world: state.world, method, address: origin + path, query, authorization };
  const outside = answerOutside(path, external);
  if (outside) return send(response, outside);

  const isReading = method === 'GET' || method === 'HEAD';
  // Paths that the API knows are never looked up as files. When no file is found, the API answers,
  // if only with an error.
  const mayBeFile = isReading && !isV2Path(path) && !methodOf(path);
  if (mayBeFile && (await sendFile(state.world, clientFolder, path, request, response))) return;

  const token = tokenOf(path, headers);
  const connection = { origin, token, watchedPostId: null };
  const call = makeCall(state, connection, Object.fromEntries(query), body);
  // Authentication is passed as a function, which leaves it to `answerPath` when to run it.
  const reply = await answerPath(path, method, call, () => authenticate(state.world, path, token));
  // The writer has already serialised the body, and `sendJson` passes strings on as they are. An
  // empty result becomes a 204.
  const text = state.write(reply.body, path);
  sendJson(response, { status: text ? reply.status : 204, body: text });
}
