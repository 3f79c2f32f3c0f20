import type { Page } from '@playwright/test';
import axeCore from 'axe-core';

/** In the page, once `axeCore.source` has run there. */
declare const axe: typeof axeCore;

const options: axeCore.RunOptions = {
  resultTypes: ['violations'],
  rules: {
    // The theme prescribes its colours.
    'color-contrast': { enabled: false },
    // Who steers by voice says what a control shows.
    'label-content-name-mismatch': { enabled: true },
  },
};

/** What stands seriously in the way of a screen reader, a keyboard or a voice: a line for each. */
export async function barriersOf(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axeCore.source);
  return page.evaluate(async (given) => {
    const { violations } = await axe.run(document, {
      ...given,
      elementRef: true,
      selectors: false,
    });
    return violations
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .flatMap(({ id, nodes }) =>
        nodes.map(({ html, element }) => {
          const tag = html.replace(/ (class|style)="[^"]*"/g, '').replace(/>.*/s, '>');
          return `${id}: ${tag} ${element?.textContent.slice(0, 80)}`;
        }),
      );
  }, options);
}
