import {
  apiVersion,
  ERROR_JOINING_NETWORK,
  WS_MSG_ERROR,
  WS_MSG_JOINED_NETWORK,
} from '@/core/constants/server';
import { enableDisableInternetError } from '@/core/dialogs/alerts';
import { injected } from '@/core/injected';
import { printLog } from '@/core/logging';
import { settings } from '@/core/settings';
import { getState } from '@/core/store';
import { getLoggedInUserAccessToken, getLoggedInUserId } from '@/core/store/session';
import { putSlice } from '../caches/slices';
import { trimDataCaches } from '../caches/trimming';
import { getUserProfileInfo } from '../commands/account';
import { confirmation } from '../commands/answers';
import { resetNotificationsReduxState } from '../commands/notifications';
import { completeUntitledDownloads } from '../downloads/episodeData';
import { resetPushNotificationsBadgeCount } from '../pushNotifications';
import { connectToAPI } from '../rest/connectToAPI';
import { logOutAndGotoLoginScreen } from '../rest/signOut';
import {
  checkWebSocketConnected,
  currentSocket,
  disconnectWebsocket,
  failQueuedCommands,
  joined,
  mayConnect,
  sendQueuedCommands,
  setSocket,
} from './connection';
import { type ClientCommandMessage, readMessage, type ServerMessage } from './messages';
import { handleWebSocketOnMessage } from './receive';

const webSocketLink = () => `${settings.apiLink.replace(/^http/, 'ws')}websocket/consumer/`;
const largestConnectionCount = 1_000_000;

/** The timeout for opening the socket and joining, in milliseconds. */
const joinTimeoutMs = 20_000;
let openedAt = 0;

/** The timeout for the access check, in milliseconds. No other attempt can start meanwhile. */
const accessTimeoutMs = 10_000;

/** The connection attempt in progress, which concurrent calls share. */
let attempt: Promise<void> | null = null;

const isConnectionDue = (): boolean =>
  mayConnect() && getState().userProfileData !== null && currentSocket() === null;

/** Opens a connection if a user is signed in and there is none yet. */
export function establishWebSocketConnection(): Promise<void> {
  attempt ??= checkAccess().finally(() => {
    attempt = null;
  });
  return attempt;
}

async function checkAccess(): Promise<void> {
  const isStuck =
    currentSocket() && !checkWebSocketConnected() && Date.now() - openedAt > joinTimeoutMs;
  if (isStuck) disconnectWebsocket();
  if (!isConnectionDue()) return;

  const reply = await connectToAPI({
    path: 'check-user-access',
    method: 'GET',
    authorised: true,
    offlineAlert: false,
    timeoutMs: accessTimeoutMs,
    answer: confirmation,
  });
  if (!isConnectionDue()) return;
  if (reply.ok) openSocket();
  // Another user has signed in meanwhile.
  else if (reply.why === 'outdated') await checkAccess();
}

function openSocket(): void {
  // Suppresses the offline alert while the socket is being opened.
  enableDisableInternetError(true);
  printLog('Initializing websocket');

  const socket = new WebSocket(webSocketLink());
  openedAt = Date.now();
  setSocket(socket);

  const whileCurrent =
    <Args extends unknown[]>(handle: (...args: Args) => void) =>
    (...args: Args) => {
      if (currentSocket() === socket) handle(...args);
    };
  socket.onerror = whileCurrent((event) => {
    printLog(`WebSocket Error: ${event}`);
    disconnectWebsocket();
  });
  socket.onclose = whileCurrent(() => {
    printLog('Websocket disconnected');
    disconnectWebsocket();
  });
  socket.onopen = whileCurrent(join);
  socket.onmessage = whileCurrent(({ data }: { data?: unknown }) => {
    if (checkWebSocketConnected()) handleWebSocketOnMessage(String(data));
    else handleJoinResponse(readMessage(data));
  });
}

function join(): void {
  const access_token = getLoggedInUserAccessToken();
  const user_id = getLoggedInUserId();
  if (!access_token || !user_id) {
    disconnectWebsocket();
    return;
  }
  const message: ClientCommandMessage = {
    command: 'join_network',
    api_version: apiVersion,
    user_id,
    access_token,
  };
  currentSocket()?.send(JSON.stringify(message));
}

function handleJoinResponse(message: ServerMessage): void {
  if (message.message_id === WS_MSG_ERROR) {
    disconnectWebsocket();
    if (message.error_code === ERROR_JOINING_NETWORK) logOutAndGotoLoginScreen();
    return;
  }
  if (message.message_id !== WS_MSG_JOINED_NETWORK) return;

  const api_supported = message.api_supported !== false;
  const user_deactivated = api_supported && message.user_deactivated === true;
  putSlice('apiSupportedState', { api_supported });
  putSlice('userDeactivatedState', { user_deactivated });
  if (!api_supported || user_deactivated) {
    disconnectWebsocket();
    failQueuedCommands();
    return;
  }

  resetNotificationsReduxState();
  trimDataCaches();
  joined();
  injected.resendProtections();
  getInitialWebsocketData();
  sendQueuedCommands();
  enableDisableInternetError(false);
}

function getInitialWebsocketData(): void {
  injected.loadOwnProfile();
  getUserProfileInfo(getLoggedInUserId());
  updateAPIConnectionCount();
  resetPushNotificationsBadgeCount();
  completeUntitledDownloads();
}

/** Marks the records from earlier connections as stale. */
function updateAPIConnectionCount(): void {
  const next = getState().apiConnectionCount + 1;
  putSlice('apiConnectionCount', next > largestConnectionCount ? 0 : next);
}
