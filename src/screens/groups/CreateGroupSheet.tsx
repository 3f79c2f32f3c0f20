import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { createGroup, reloadUserGroups } from '@/state/groups/GroupsActionCreators';
import { useSending } from '@/ui_kit/buttons/useSending';
import type { Naming, NamingFields } from '@/ui_kit/fields/NameAndDescription';
import { BottomSheet, stayOpen } from '@/ui_kit/frames/BottomSheet';
import { CreateForm } from '@/ui_kit/frames/CreateForm';
import { maxLengths, missing, reloadNewGroups } from './group';

interface Props {
  navigation: NavigationHandle;
  visible: boolean;
  onClose: () => void;
  /** The user whose groups are reloaded afterwards. Defaults to the signed-in user. */
  userID?: number;
}

const fields = {
  name: {
    id: 'groupName',
    title: 'Name your group',
    maxLength: maxLengths.name,
    showCount: true,
    keyboardType: 'visible-password',
    missing: missing.name,
  },
  description: {
    id: 'groupDescription',
    title: 'Description',
    maxLength: maxLengths.description,
    keyboardType: 'visible-password',
    missing: missing.description,
  },
} satisfies NamingFields;

/** Creates a group and opens its page. After a failure the sheet stays open and keeps its input. */
export const CreateGroupSheet = ({ visible, ...form }: Props) => (
  <BottomSheet aria-label="Create Group" onBack={stayOpen} onClose={form.onClose} visible={visible}>
    <GroupForm {...form} />
  </BottomSheet>
);

function GroupForm({ navigation, onClose, userID }: Omit<Props, 'visible'>) {
  const { isSending, send, reset } = useSending();

  const showGroup = (groupID: number) => {
    onClose();
    AppManager.openPage(navigablePages.GroupPage, { groupID }, navigation);
  };
  const reloadGroups = () => {
    dispatch(reloadUserGroups(userID));
    reloadNewGroups();
  };
  const create = (naming: Naming) =>
    send(() => dispatch(createGroup(naming, reloadGroups)), {
      onSent: ({ body }) => showGroup(body.group_id),
    });

  return (
    <CreateForm
      fields={fields}
      heading="Create Group"
      isSending={isSending}
      onCancel={() => {
        // Closing the sheet keeps the group's page from opening; this also silences a failure.
        reset();
        onClose();
      }}
      onCreate={(_, asTyped) => create(asTyped)}
    />
  );
}
