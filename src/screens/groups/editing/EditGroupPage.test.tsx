import '@/testing/phone';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getState } from '@/core/store';
import { renderPage } from '@/testing/renderPage';
import { refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { EditGroupPage } from './EditGroupPage';

withSignedInUser();

const path = 'v2/groups/update-group-details';
const group = (description: string) => ({ group_id: 5, name: 'Owls', description });

test('the editor opens with what another admin has changed, and leaves what they change meanwhile', async () => {
  putSlices({ groups: { ...getState().groups, groupDetails: group('Old') } });
  const latest = { body: group('Newest') };
  const answers = [{ body: group('New') }, refusal, latest, latest];
  const received = serve({ 'v2/groups/details': () => answers.shift() ?? refusal, [path]: {} });
  await renderPage(
    <EditGroupPage navigation={{ dispatch: jest.fn() }} route={{ params: { groupID: 5 } }} />,
  );
  expect(await screen.findByDisplayValue('New')).toBeVisible();
  await fireEvent.changeText(screen.getByLabelText('Group name'), '  ');
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await fireEvent.changeText(screen.getByLabelText('Group name'), 'Night Owls');
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  // A refused load keeps what was typed.
  await waitFor(() => expect(answers).toHaveLength(1));
  await fireEvent.press(await screen.findByRole('button', { name: 'Save', busy: false }));
  await waitFor(() => expect(received.filter((request) => request.path === path)).toHaveLength(1));
  expect(JSON.parse(String(received.find((request) => request.path === path)?.body))).toEqual({
    group_id: 5,
    updated_group_name: 'Night Owls',
    updated_group_description: 'Newest',
    updated_long_description: '',
  });
});
