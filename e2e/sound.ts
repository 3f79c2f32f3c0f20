import type { Page } from '@playwright/test';

interface Listened extends Window {
  player: HTMLAudioElement;
}

/**
 * Exposes the app's audio element, which is not in the DOM, as `window.player`. Call before the
 * page loads.
 */
export const exposeAudioElement = (page: Page) =>
  page.addInitScript(() => {
    const create = document.createElement.bind(document);
    document.createElement = (name: string, options?: ElementCreationOptions) => {
      const element = create(name, options);
      if (name === 'audio') Object.assign(window, { player: element });
      return element;
    };
  });

export const sound = (page: Page) =>
  page.evaluate(() => {
    const { currentTime, paused, playbackRate } = (window as unknown as Listened).player;
    return { currentTime, paused, playbackRate };
  });

/** The playback position, in seconds. */
export const secondsPlayed = async (page: Page) => (await sound(page)).currentTime;

/** Seeks the audio element directly, as if playback had reached that second. */
export const goToSecond = (page: Page, second: number) =>
  page.evaluate((position) => {
    (window as unknown as Listened).player.currentTime = position;
  }, second);

/** Seeks the audio element to one second before its end. */
export const goToLastSecond = (page: Page) =>
  page.evaluate(() => {
    const { player } = window as unknown as Listened;
    player.currentTime = player.duration - 1;
  });

/** Reloads the page and returns the second that playback had reached when the old page unloaded. */
export async function reloadWhilePlaying(page: Page) {
  await page.evaluate(() => {
    const { player } = window as unknown as Listened;
    addEventListener('pagehide', () => sessionStorage.setItem('left', `${player.currentTime}`));
  });
  await page.reload();
  return Number(await page.evaluate(() => sessionStorage.getItem('left')));
}
