import { expect, test } from './fixtures';

test('every shared component draws each of its looks', async ({ page }) => {
  // The test loads one page for each section of the kit.
  test.slow();
  const failures: string[] = [];
  page.on('pageerror', (failure) => failures.push(failure.message));
  page.on('console', (message) => {
    // The kit shows broken images on purpose, and plays an episode without a signed-in user.
    const isExpected = /\.(png|jpg)$|\/my-listen-progress\?/.test(message.location().url);
    if (message.type() === 'error' && !isExpected) failures.push(message.text());
  });

  await page.goto('/kit');
  const links = page.getByRole('link');
  await expect(links).not.toHaveCount(0);
  for (const section of await links.allTextContents()) {
    await page.goto(`/kit?show=${section}`);
    await expect(page.getByRole('group').first(), section).toBeVisible();
  }
  expect(failures).toEqual([]);
});

test('a field in a form that closes the keyboard keeps the focus', async ({ page }) => {
  await page.goto('/kit?show=frames');
  const field = page.getByRole('textbox', { name: 'Email' });
  await field.click();
  await expect(field).toBeFocused();
  await page.getByText('KeyboardDismissView').click();
  await expect(field).not.toBeFocused();
});

test('a long list is read from top to bottom, wherever it is scrolled to', async ({ page }) => {
  await page.goto('/kit?show=longLists');
  const list = page.getByRole('group', { name: '5,000 rows', exact: true });
  const rows = async () => {
    const names = await list.getByText(/^Listener \d+$/).allTextContents();
    return names.map((name) => Number(name.replace('Listener ', '')));
  };
  await list.hover();
  const offset = () =>
    list.evaluate((group) =>
      Math.max(...[...group.querySelectorAll('*')].map((one) => one.scrollTop)),
    );
  let target = 0;
  for (const distance of [3000, 3000, -2000, 900, -400]) {
    target += distance;
    await page.mouse.wheel(0, distance);
    await expect.poll(async () => Math.abs((await offset()) - target)).toBeLessThan(2);
    // A row is 88 points high on average.
    await expect.poll(rows).toContain(Math.round((target + 350) / 88));
    const now = await rows();
    expect(now).toEqual(now.toSorted((a, b) => a - b));
  }
});

test('a list asks by itself until it can be scrolled, and reaches its end past a lost page', async ({
  page,
}) => {
  await page.goto('/kit?show=loading');
  const list = page.getByRole('group', { name: 'RowList: growing by two' });
  const row = (number: number) => list.getByText(`Listener ${number}`, { exact: true });
  await list.scrollIntoViewIfNeeded();
  await expect(row(6)).toBeAttached();

  await row(2).hover();
  const toTheTop = list.getByRole('button', { name: 'To the top' });
  await expect(async () => {
    await list.hover();
    await page.mouse.wheel(0, -20);
    await page.mouse.wheel(0, 150);
    await expect(toTheTop).toBeAttached({ timeout: 100 });
  }).toPass({ intervals: [50] });
  await toTheTop.click();
  await expect(row(1)).toBeInViewport();
});
