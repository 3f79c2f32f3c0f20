import { AppState } from 'react-native';
import { inject } from '@/core/injected';
import { startTimeout } from '@/core/timing/startTimeout';
import { network } from '@/platform/network';
import { resetPushNotificationsBadgeCount } from './pushNotifications';
import { downloadUserData } from './rest/signIn';
import { failTimedOutCommands } from './socket/callbacks';
import { checkWebSocketConnected, disconnectWebsocket } from './socket/connection';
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
    if (absence > longAbsence) disconnectWebsocket();
    handleReturn(absence > shortAbsence ? answerTimeout : slowAnswerTimeout);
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

/** How long the server may take to answer at a return to the app, in milliseconds. */
const answerTimeout = 5000;

/**
 * The same after a short absence, such as a glance at another app. The connection is then more likely
 * slow than dead, and its end fails the commands in flight, though the server may have got them.
 */
const slowAnswerTimeout = 20_000;
const shortAbsence = 60_000;

/**
 * After a longer absence, in milliseconds, the client connects anew at once. Commands wait for that,
 * while those sent over a dead connection would fail.
 */
const longAbsence = 5 * 60_000;

/**
 * Routers forget a silent connection, and no event tells. So a return to the app begins with a command
 * that the server answers at once.
 */
function handleReturn(timeout: number): void {
  let cancelTimeout = () => {};
  if (checkWebSocketConnected()) {
    cancelTimeout = startTimeout(timeout, () => {
      disconnectWebsocket();
      establishWebSocketConnection();
    });
  } else {
    establishWebSocketConnection();
  }
  resetPushNotificationsBadgeCount(cancelTimeout);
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
