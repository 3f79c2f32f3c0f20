import * as APIManager from '@/services/APIManager';

/** Milliseconds between checks of the websocket connection. */
const pollTime = 200;

/**
 * Calls `run` `delay` milliseconds after the websocket has connected and joined. Returns a cancel
 * function.
 */
export function afterSocketJoined(delay: number, run: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const poll = () => {
    timer = APIManager.checkWebSocketConnected()
      ? setTimeout(run, delay)
      : setTimeout(poll, pollTime);
  };
  poll();
  return () => clearTimeout(timer);
}
