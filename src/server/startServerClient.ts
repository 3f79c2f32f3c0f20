import { inject } from '@/core/injected';
import { network } from '@/platform/network';
import { downloadUserData } from './rest/signIn';
import { failTimedOutCommands } from './socket/callbacks';
import { disconnectWebsocket } from './socket/connection';
import { establishWebSocketConnection } from './socket/establish';

/** The time between two checks of the websocket connection, in milliseconds. */
const interval = 10_000;

/** Keeps the client connected while the app runs. Returns a function that stops it. */
export function startServerClient(): () => void {
  inject({ establishWebSocketConnection });

  downloadUserData();

  const stopFollowing = followNetwork();
  const timer = setInterval(() => {
    // No event tells when a router or a mobile network has dropped the connection.
    if (failTimedOutCommands()) disconnectWebsocket();
    downloadUserData();
    establishWebSocketConnection();
  }, interval);
  return () => {
    stopFollowing();
    clearInterval(timer);
  };
}

/**
 * A socket stays open for a while after the device has gone offline. It would buffer commands and
 * deliver them long after the user was told that they failed, so it is closed along with the network.
 */
function followNetwork(): () => void {
  let wasOffline = false;
  return network.watch(({ type }) => {
    const isOffline = type === 'none';
    if (isOffline) disconnectWebsocket();
    else if (wasOffline) establishWebSocketConnection();
    wasOffline = isOffline;
  });
}
