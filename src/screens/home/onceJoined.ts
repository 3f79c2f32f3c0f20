import * as APIManager from '@/services/APIManager';

/** Milliseconds between two looks at the websocket. */
const pollTime = 200;

/** Runs something so many milliseconds after the server has taken the client in. Gives what calls it off. */
export function onceJoined(delay: number, run: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const look = () => {
    timer = APIManager.checkWebSocketConnected()
      ? setTimeout(run, delay)
      : setTimeout(look, pollTime);
  };
  look();
  return () => clearTimeout(timer);
}
