import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { CreateListPanel } from '@/sharing/CreateListPanel';
import { setListRefreshTrigger } from '@/state/playlists/PlaylistActionCreators';
import { BottomSheet, stayOpen } from '@/ui_kit/frames/BottomSheet';

interface Props {
  visible: boolean;
  onClose: () => void;
  navigation: NavigationHandle;
}

export const CreateListSheet = ({ visible, onClose, navigation }: Props) => (
  <BottomSheet
    aria-label="Create List"
    isFull
    onBack={stayOpen}
    onClose={onClose}
    visible={visible}
  >
    <CreateListPanel
      listPopUpClosed={onClose}
      navigation={navigation}
      refreshList={() => dispatch(setListRefreshTrigger(true))}
    />
  </BottomSheet>
);
