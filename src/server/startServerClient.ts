import { handIn } from '@/core/handedIn';
import { downloadUserData } from './rest/signIn';
import { giveUpOverdue } from './socket/callbacks';
import { establishWebSocketConnection } from './socket/establish';

/** Milliseconds between two looks at whether the websocket still stands. */
const interval = 10_000;

/** Keeps the client connected for as long as the app runs; returns what ends that. */
export function startServerClient(): () => void {
  handIn({ establishWebSocketConnection });

  downloadUserData();

  const timer = setInterval(() => {
    giveUpOverdue();
    downloadUserData();
    establishWebSocketConnection();
  }, interval);
  return () => clearInterval(timer);
}
