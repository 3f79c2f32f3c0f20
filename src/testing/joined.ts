import { inject } from '@/core/injected';
import { disconnectWebsocket } from '@/server/socket/connection';
import { establishWebSocketConnection } from '@/server/socket/establish';
import { serve } from './service';
import { latestSocket } from './socket';
import { signIn } from './store';

/**
 * Signs in and joins over a mock socket, which is returned. `keepsSent` retains the handshake in
 * `sent`.
 */
export async function joinNetwork({ keepsSent = false } = {}) {
  serve({ 'check-user-access': { body: { success: true } } });
  inject({ establishWebSocketConnection });
  signIn();
  disconnectWebsocket();
  await establishWebSocketConnection();
  const socket = latestSocket();
  socket.open();
  socket.receive({ message_id: 1 });
  if (!keepsSent) socket.sent.length = 0;
  return socket;
}
