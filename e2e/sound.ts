import type { Page } from '@playwright/test';

interface Listened extends Window {
  player: HTMLAudioElement;
}

/** Keeps the page's audio element, which is in no document, in reach. Before the page is opened. */
export const watchSound = (page: Page) =>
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

/** Seconds into the episode. */
export const secondsPlayed = async (page: Page) => (await sound(page)).currentTime;

/** Leaves out all before a second, as if it had been heard. */
export const goToSecond = (page: Page, second: number) =>
  page.evaluate((position) => {
    (window as unknown as Listened).player.currentTime = position;
  }, second);

/** Leaves the rest of the episode out, but for its last second. */
export const goToLastSecond = (page: Page) =>
  page.evaluate(() => {
    const { player } = window as unknown as Listened;
    player.currentTime = player.duration - 1;
  });
