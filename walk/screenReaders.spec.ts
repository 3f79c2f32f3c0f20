import { expect, test } from '@playwright/test';
import type { Phone } from './phone/Phone';
import { enterApp, startPhone } from './phone/startPhone';

for (const system of ['ios', 'android'] as const) {
  test.describe(system, () => {
    let phone: Phone;
    let end = () => {};
    test.beforeEach(async () => {
      ({ phone, end } = await startPhone(system));
      await enterApp(phone);
    });
    test.afterEach(() => end());

    test('the player is alone, and its position can be adjusted', async () => {
      const { screenReader } = phone;
      await phone.open('EpisodeDetailsPage');
      await phone.press('Play episode');
      await phone.press('Open the player: The last bus to my grandmother’s door');
      const names = { android: 'Player', ios: 'Minimise the player' };
      expect(screenReader.focus).toBe(names[system]);
      expect(screenReader.stops.join()).toMatch(new RegExp(`^${names[system]}.*Share, button$`));
      expect(screenReader.stops).toContain('The last bus to my grandmother’s door');

      await phone.press('Pause');
      await screenReader.adjust('Position', 'decrement');
      await screenReader.activate('Position');
      expect(screenReader.valueOf('Position')).toBe('0 seconds of 10 hours');
      await screenReader.adjust('Position', 'increment');
      expect(screenReader.valueOf('Position')).toBe('15 seconds of 10 hours');

      await phone.press('Minimise the player');
      expect(screenReader.stops).toContain('Ratings & reviews, heading');
      expect(screenReader.focus).toMatch(/^Open the player/);
    });

    test('what a link offers to import keeps the tab’s page out of reach', async () => {
      const { screenReader } = phone;
      await phone.closeActivity();
      await phone.openActivity('sonavera://import_url_https://directory.example/id700000001');
      await phone.pass(2000);
      expect(screenReader.stops).toContain('Unsubscribe, button');
      expect(screenReader.stops).not.toContain('Just for you, heading');

      await phone.press('Cancel');
      expect(screenReader.stops).toContain('Just for you, heading');
    });

    test('pages have no stop without a name, and menus take the focus', async () => {
      const { screenReader } = phone;
      await phone.open('Profile');
      expect(screenReader.stops).toContain(system === 'ios' ? 'Groups, button' : 'Groups, tab');
      expect(screenReader.stops).not.toContain('');

      await phone.open('PodcastDetailsPage');
      expect(screenReader.stops).toContain('Bookmark, button, not checked');
      expect(screenReader.stops).toContainEqual(
        expect.stringMatching(/^\.\.\.more, (button|link)$/),
      );
      await phone.open('UserProfilePage');
      await phone.press('Profile options');
      expect(screenReader.focus).toBe(system === 'ios' ? 'Report this user' : 'Menu');
    });
  });
}
