import { AppState } from 'react-native';

/**
 * Lets touches and whatever else waits have their turn in a long piece of work. In the background
 * nothing does, and Android holds timers back there: then the work goes straight on.
 */
export function yieldToUI(): Promise<void> {
  return new Promise((resolve) => {
    if (AppState.currentState !== 'active') {
      resolve();
      return;
    }
    const goOn = () => {
      leaving.remove();
      clearTimeout(timer);
      resolve();
    };
    const leaving = AppState.addEventListener('change', goOn);
    const timer = setTimeout(goOn, 0);
  });
}
