import type { Page } from '@playwright/test';
import axeCore from 'axe-core';

/** A global of the page, defined once `axeCore.source` has been evaluated there. */
declare const axe: typeof axeCore;

const options: axeCore.RunOptions = {
  resultTypes: ['violations'],
  rules: {
    // The theme's colours are fixed by the design.
    'color-contrast': { enabled: false },
    // Voice control users address a control by its visible label.
    'label-content-name-mismatch': { enabled: true },
  },
};

/** The page's serious and critical accessibility violations, one line for each element. */
export async function accessibilityViolationsOf(page: Page): Promise<string[]> {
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
