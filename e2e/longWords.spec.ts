import { expect, test } from './fixtures';
import { heading, openAs, openRoute, shown } from './steps';

const word = 'Unbroken'.repeat(6);

test.use({ viewport: { width: 320, height: 640 } });

test('a word that is wider than the screen breaks, as on a phone', async ({ page, service }) => {
  await service.control('act', {
    as: 'dana',
    command: 'update_playlist',
    playlist_id: 501,
    title: word,
  });
  await service.control('act', {
    as: 'dana',
    path: 'v2/groups/update-group-details',
    group_id: 301,
    updated_group_name: 'Readers',
    updated_group_description: `https://example.com/${word.repeat(3)}`,
  });

  await openAs(page, service, 'dana', 'ListDetailsPage');
  await expect(heading(page, word)).toBeInViewport({ ratio: 1 });

  await openRoute(page, 'GroupPage');
  const more = shown(page, 'GroupPage').getByText('more', { exact: true });
  await expect(more).toBeInViewport({ ratio: 1 });
});
