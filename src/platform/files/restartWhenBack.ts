import { AppState } from 'react-native';
import { isDownloadFailure } from './failure';
import type { Files } from './types';

/** Resolves once the app is in the foreground, or the signal is aborted. */
const untilBack = (signal?: AbortSignal) =>
  new Promise<void>((resolve) => {
    const check = () => {
      if (AppState.currentState !== 'active' && !signal?.aborted) return;
      watch.remove();
      signal?.removeEventListener('abort', check);
      resolve();
    };
    const watch = AppState.addEventListener('change', check);
    signal?.addEventListener('abort', check);
    check();
  });

/**
 * Android cuts off the connections of an app that has been in the background for some minutes. Such
 * a download starts again when the app is back. It doesn't resume, because many podcast hosts send
 * the same episode with other advertisements the next time.
 */
export const restartWhenBack = (download: Files['download']): Files['download'] =>
  async function start(address, path, options) {
    let wasAway = AppState.currentState === 'background';
    const watch = AppState.addEventListener('change', (state) => {
      wasAway ||= state === 'background';
    });
    try {
      return await download(address, path, options);
    } catch (failure) {
      const isCutOff = wasAway && isDownloadFailure(failure) && failure.kind === 'network';
      if (!isCutOff) throw failure;
    } finally {
      watch.remove();
    }
    await untilBack(options?.signal);
    return start(address, path, options);
  };
