import { printLog } from '@/core/logging';
import { getLoggedInUserAccessToken } from '@/core/store/session';
import { yieldToUI } from '@/core/timing/yieldToUI';
import { runCallback, takeCallback } from './callbacks';
import { type AnswerCallback, noAnswer, readMessage, type ServerMessage } from './messages';
import { processMessage } from './processMessage';

/** Milliseconds of work on messages between two breaths. */
const stretch = 8;

interface Received {
  message: ServerMessage;
  /** Taken as the answer comes: the connection may be lost before its turn. */
  callback: AnswerCallback | undefined;
  /** Whom it was for: what comes late for somebody who has signed out is dropped. */
  token: string | undefined;
}

let websocketProcessQue: Received[] = [];
let processingWebSocketMessages = false;

/** Takes a frame of the joined connection. */
export function handleWebSocketOnMessage(frame: string): void {
  const message = readMessage(frame);
  const callback = takeCallback(message);
  websocketProcessQue.push({ message, callback, token: getLoggedInUserAccessToken() });
  processWebSocketOnMessages();
}

/** Applies what has come, in its order: first to the store, then to whoever waits for the answer. */
async function processWebSocketOnMessages(): Promise<void> {
  if (processingWebSocketMessages) return;
  processingWebSocketMessages = true;

  let startedAt = performance.now();
  while (websocketProcessQue.length > 0) {
    const received = websocketProcessQue;
    websocketProcessQue = [];
    for (const { message, callback, token } of received) {
      if (token !== getLoggedInUserAccessToken()) {
        runCallback(callback, noAnswer);
        continue;
      }
      try {
        processMessage(message);
      } catch (failure) {
        printLog(`Message ${message.message_id} could not be applied: ${failure}`);
      }
      runCallback(callback, message);

      if (performance.now() - startedAt < stretch) continue;
      await yieldToUI();
      startedAt = performance.now();
    }
  }
  processingWebSocketMessages = false;
}
