import { printLog } from '@/core/logging';
import { expectData } from '@/core/requests/changes';
import { getLoggedInUserAccessToken } from '@/core/store/session';
import { yieldToUI } from '@/core/timing/yieldToUI';
import { runCallback, takeCallback } from './callbacks';
import { noResponse, type ResponseCallback, readMessage, type ServerMessage } from './messages';
import { processMessage } from './processMessage';

/** How long messages are processed before yielding to the UI, in milliseconds. */
const timeSliceMs = 8;

interface Received {
  message: ServerMessage;
  /** Taken on arrival, because a disconnect before the message is processed would fail it. */
  callback: ResponseCallback | undefined;
  /** The access token on arrival. The message is dropped if that user has signed out since. */
  token: string | undefined;
}

let websocketProcessQue: Received[] = [];
let processingWebSocketMessages = false;

/** Queues a frame that arrives after the client has joined. */
export function handleWebSocketOnMessage(frame: string): void {
  const message = readMessage(frame);
  const callback = takeCallback(message);
  websocketProcessQue.push({ message, callback, token: getLoggedInUserAccessToken() });
  processWebSocketOnMessages();
}

/** Processes the queued messages in order. Each updates the store first, then runs its callback. */
async function processWebSocketOnMessages(): Promise<void> {
  if (processingWebSocketMessages) return;
  processingWebSocketMessages = true;

  let startedAt = performance.now();
  while (websocketProcessQue.length > 0) {
    const received = websocketProcessQue;
    websocketProcessQue = [];
    for (const { message, callback, token } of received) {
      if (token !== getLoggedInUserAccessToken()) {
        runCallback(callback, noResponse);
        continue;
      }
      const showChangesAgain = expectData();
      try {
        processMessage(message);
      } catch (failure) {
        printLog(`Message ${message.message_id} could not be applied: ${failure}`);
      }
      runCallback(callback, message);
      showChangesAgain();

      if (performance.now() - startedAt < timeSliceMs) continue;
      await yieldToUI();
      startedAt = performance.now();
    }
  }
  processingWebSocketMessages = false;
}
