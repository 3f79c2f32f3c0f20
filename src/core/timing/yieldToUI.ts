import { AppState } from 'react-native';

/**
 * Await this during long work to let touches and other queued events run. In the background it
 * resolves immediately: there is no UI to serve, and Android pauses timers.
 */
export function yieldToUI(): Promise<void> {
  return new Promise((resolve) => {
    if (AppState.currentState !== 'active') {
      resolve();
      return;
    }
    const resume = () => {
      subscription.remove();
      clearTimeout(timer);
      resolve();
    };
    const subscription = AppState.addEventListener('change', resume);
    const timer = setTimeout(resume, 0);
  });
}
