import '@/testing/phone';
import { act, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { RecordMap } from '@/core/records/RecordMap';
import { claimPodcastWithoutVerification } from '@/server/commands/account';
import { joinNetwork } from '@/testing/joined';
import { renderPage } from '@/testing/renderPage';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { ProfileShowsTab } from './ProfileShowsTab';

withSignedInUser();

test('the first show that a podcaster claims brings its episodes', async () => {
  const socket = await joinNetwork();
  putSlices({ episodesDataCache: RecordMap.of([{ id: 31, title: 'Pilot' }]) });
  const answer = (...given: Parameters<typeof socket.answer>) =>
    act(async () => socket.answer(...given));
  const latest = 'get_podcaster_latest_episode_ids';
  await renderPage(
    <ProfileShowsTab
      header={<View />}
      headerColour="white"
      isOwnAccount
      navigation={{ dispatch: jest.fn() }}
      onScroll={jest.fn()}
      userID={7}
    />,
  );
  await answer(latest, { episode_ids: [] });
  expect(screen.getByText('Coming soon...')).toBeVisible();

  claimPodcastWithoutVerification(30, null);
  await answer('claim_podcast_without_verification', { claiming_podcasts: [{ id: 3 }] });
  await answer(latest, { episode_ids: [31] });
  expect(screen.getByText('Pilot')).toBeVisible();
});
