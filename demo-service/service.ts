import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { respond } from './http/respond.ts';
import { serveSockets } from './sockets.ts';
import { makeState } from './state.ts';

export type Options = {
  /** 0 picks a free port. */
  port?: number;
  /** The folder of the built browser client, which is served at "/". */
  clientFolder?: string;
};

/** Starts the service on 127.0.0.1 only. Resolves once it is listening. */
export async function startDemoService({ port = 8080, clientFolder }: Options = {}) {
  const state = makeState();
  const server = createServer((request, response) => {
    respond(state, clientFolder, request, response).catch((failure) => {
      console.error(failure);
      response.destroy();
    });
  });
  serveSockets(server, state);
  server.listen(port, '127.0.0.1');
  await once(server, 'listening');

  async function close() {
    for (const { socket } of state.clients) socket.terminate();
    server.close();
    server.closeAllConnections();
    await once(server, 'close');
  }
  return { port: (server.address() as AddressInfo).port, close };
}
