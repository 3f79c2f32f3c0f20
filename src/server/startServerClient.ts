import { handIn } from '@/core/handedIn';
import { getState } from '@/core/store';
import { downloadUserData } from './rest/signIn';
import { giveUpOverdue } from './socket/callbacks';
import { establishWebSocketConnection } from './socket/establish';

/** Milliseconds between two looks at whether the websocket still stands. */
const interval = 10_000;

/** Keeps the client connected for as long as the app runs; returns what ends that. */
export function startServerClient(): () => void {
  handIn({ establishWebSocketConnection });

  // A saved sign-in whose profile was lost would never connect.
  const { loginData, userProfileData } = getState();
  if (loginData && !userProfileData) downloadUserData();

  const timer = setInterval(() => {
    giveUpOverdue();
    establishWebSocketConnection();
  }, interval);
  return () => clearInterval(timer);
}
