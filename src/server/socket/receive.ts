import { breath } from '@/core/breath';
import { printLog } from '@/core/logging';
import { getLoggedInUserAccessToken } from '@/core/session';
import { answerCallback } from './callbacks';
import { readMessage, type ServerMessage } from './messages';
import { processMessage } from './processMessage';

/** Milliseconds of work on messages between two breaths. */
const stretch = 8;

interface Received {
  message: ServerMessage;
  /** Whom it was for: what comes late for somebody who has signed out is dropped. */
  token: string | undefined;
}

let websocketProcessQue: Received[] = [];
let processingWebSocketMessages = false;

/** Takes a frame of the joined connection. */
export function handleWebSocketOnMessage(frame: string): void {
  websocketProcessQue.push({ message: readMessage(frame), token: getLoggedInUserAccessToken() });
  processWebSocketOnMessages();
}

/** Applies what has come, in its order: first to the store, then to whoever waits for the answer. */
export async function processWebSocketOnMessages(): Promise<void> {
  if (processingWebSocketMessages) return;
  processingWebSocketMessages = true;

  let startedAt = performance.now();
  while (websocketProcessQue.length > 0) {
    const received = websocketProcessQue;
    websocketProcessQue = [];
    for (const { message, token } of received) {
      if (token !== getLoggedInUserAccessToken()) continue;
      try {
        processMessage(message);
      } catch (failure) {
        printLog(`Message ${message.message_id} could not be applied: ${failure}`);
      }
      answerCallback(message);

      if (performance.now() - startedAt < stretch) continue;
      await breath();
      startedAt = performance.now();
    }
  }
  processingWebSocketMessages = false;
}
