import { AppState } from 'react-native';
import { inject } from '@/core/injected';
import { startTimeout } from '@/core/timing/startTimeout';
import { network } from '@/platform/network';
import { resetPushNotificationsBadgeCount } from './pushNotifications';
import { downloadUserData } from './rest/signIn';
import { failTimedOutCommands } from './socket/callbacks';
import {
  canSend,
  disconnectWebsocket,
  doubtConnection,
  trustConnection,
} from './socket/connection';
import { establishWebSocketConnection } from './socket/establish';

/** The time between two checks of the websocket connection, in milliseconds. */
const interval = 10_000;

/** Keeps the client connected while the app runs. Returns a function that stops it. */
export function startServerClient(): () => void {
  inject({ establishWebSocketConnection });

  downloadUserData();

  const stopFollowing = followNetwork();
  let leftAt: number | undefined;
  const returns = AppState.addEventListener('change', (state) => {
    if (state === 'background') leftAt = Date.now();
    if (state !== 'active') return;
    const absence = leftAt === undefined ? 0 : Date.now() - leftAt;
    leftAt = undefined;
    handleReturn(absence);
  });
  const timer = setInterval(() => {
    // No event tells when a router or a mobile network has dropped the connection.
    if (failTimedOutCommands()) disconnectWebsocket();
    downloadUserData();
    establishWebSocketConnection();
  }, interval);
  return () => {
    stopFollowing();
    returns.remove();
    clearInterval(timer);
  };
}

const minute = 60_000;
const hour = 60 * minute;

/**
 * How long the server may take to answer at a return to the app, in milliseconds. After a short
 * absence, such as a glance at another app, the connection is more likely slow than dead, and its end
 * fails the commands in flight, though the server may have got them.
 */
function answerTimeout(absence: number): number {
  if (absence < minute) return 20_000;
  return absence < hour ? 5000 : 2000;
}

/**
 * Routers forget a connection that was silent for hours, and no event tells. So a return to the app
 * begins with a command that the server answers at once. After more than a minute, the others wait
 * for that answer, or for a new connection.
 */
function handleReturn(absence: number): void {
  if (!canSend()) {
    establishWebSocketConnection();
    resetPushNotificationsBadgeCount();
    return;
  }
  const cancelTimeout = startTimeout(answerTimeout(absence), () => {
    disconnectWebsocket();
    establishWebSocketConnection();
  });
  resetPushNotificationsBadgeCount(() => {
    cancelTimeout();
    trustConnection();
  });
  if (absence > minute) doubtConnection();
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
