import { expect, test } from '../e2e/fixtures';
import { savedSlices, storeSignIn } from '../e2e/savedState';
import { report } from './report';

declare global {
  interface Window {
    socket: WebSocket;
    longTasks: number[];
  }
}

const messages = 10_000;
/** A `result_count` that the app never uses itself, so the last response can be recognised. */
const lastCount = 7;

test('the app answers touches while thousands of messages come', async ({ page, service }) => {
  await storeSignIn(page, service.address);
  await page.addInitScript(() => {
    const { send } = WebSocket.prototype;
    WebSocket.prototype.send = function (data) {
      window.socket = this;
      send.call(this, data);
    };
  });
  await page.goto('/');
  const commands = async () => (await service.log()).map(({ message }) => message?.command);
  await expect.poll(commands, { timeout: 30_000 }).toContain('reset_badge_count');

  await page.evaluate(
    async ([count, last]) => {
      window.longTasks = [];
      new PerformanceObserver((list) => {
        window.longTasks.push(...list.getEntries().map(({ duration }) => duration));
      }).observe({ entryTypes: ['longtask'] });

      const send = (message: object) => window.socket.send(JSON.stringify(message));
      for (let sent = 0; sent < count; sent++) {
        const id_array = [1000 + (sent % 600), 1000 + ((sent * 7) % 600)];
        send({ command: 'get_podcast_episodes_for_ids', id_array });
        if (sent % 100 === 0) await new Promise((resolve) => setTimeout(resolve, 0));
      }
      send({ command: 'get_feed_ids', feed_type: 'own', result_count: last });
    },
    [messages, lastCount] as const,
  );
  // Responses are applied in order, so once the last is persisted, all have been applied.
  await expect
    .poll(async () => JSON.parse((await savedSlices(page, {}, 'feedItemOwnIDsCache')) ?? '[]'), {
      timeout: 60_000,
    })
    .toHaveLength(lastCount);

  report({
    what: `Longest task in ms while ${messages} messages come (0: none above 50)`,
    value: await page.evaluate(() => Math.max(0, ...window.longTasks)),
    limit: 50,
  });
});
