import { act, render, screen } from '@testing-library/react-native';
import { advanceTime } from '@/testing/time';
import { cogModalTypes, ModalHost, showModal } from '../dialogs/ModalHost';
import { showMenu } from '../dialogs/showMenu';
import { uncoverPages } from './uncover';

test('uncovering the pages closes a menu, but no question', async () => {
  jest.useFakeTimers();
  await render(<ModalHost>{null}</ModalHost>);
  showMenu([{ text: 'Report' }]);
  await advanceTime();
  expect(screen.getByText('Report')).toBeOnTheScreen();
  await act(uncoverPages);
  expect(screen.queryByText('Report')).toBeNull();

  showModal(cogModalTypes.cogOption, { heading: 'Delete this list?' });
  await advanceTime();
  await act(uncoverPages);
  expect(screen.getByText('Delete this list?')).toBeOnTheScreen();
});
