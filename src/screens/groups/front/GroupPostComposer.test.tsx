import '@/testing/phone';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { renderPage } from '@/testing/renderPage';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { GroupPostComposer } from './GroupPostComposer';

withSignedInUser();

const item = { itemID: 101, itemType: 'episode' } as const;

test('an episode can be posted to a group without a word', async () => {
  const received = serve({ 'v2/feed/create-feed-item': {} });
  await renderPage(
    <GroupPostComposer
      attachment={{ item, remove: jest.fn(), clearAndSend: (send) => send(item) }}
      groupID={5}
      navigation={{ dispatch: jest.fn() }}
      onRefused={jest.fn()}
    />,
  );
  await fireEvent.press(screen.getByRole('button', { name: 'Post' }));
  await waitFor(() => expect(received).toHaveLength(1));
  expect(JSON.parse(String(received[0]?.body))).toMatchObject({
    group_id: 5,
    linked_entity_id: 101,
  });
});
