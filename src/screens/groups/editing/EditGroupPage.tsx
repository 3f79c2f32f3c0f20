import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { updateGroupDetails, uploadGroupPhoto } from '@/state/groups/GroupsActionCreators';
import type { GroupDetails } from '@/state/groups/records';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useSending } from '@/ui_kit/buttons/useSending';
import { FormTextField } from '@/ui_kit/fields/FormTextField';
import {
  NameAndDescription,
  type NamingFields,
  showMissing,
  useNameAndDescription,
} from '@/ui_kit/fields/NameAndDescription';
import { Form } from '@/ui_kit/frames/Form';
import { GroupPhoto } from '@/ui_kit/groups/GroupPhoto';
import { choosePicture } from '@/ui_kit/images/choosePicture';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { Pending } from '@/ui_kit/loading/Pending';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import type { PageProps } from '../../page';
import { GroupSubpage } from '../GroupSubpage';
import { groupFailure, maxLengths, missing } from '../group';
import { MembersGate } from '../MembersGate';
import { type LoadedGroup, useGroup, useGroupSelector } from '../useGroup';
import { GroupAdmins } from './GroupAdmins';
import { Band, GroupSettings } from './GroupSettings';

const header = { heading: 'Edit group profile', icon: sharedPictures.group };

const prose = {
  autoCapitalize: 'sentences',
  autoCorrect: true,
  multiline: true,
  showCount: true,
} as const;

const fields = {
  name: {
    title: 'Group name',
    maxLength: maxLengths.name,
    autoCapitalize: 'words',
    missing: missing.name,
  },
  description: {
    ...prose,
    title: 'Description',
    maxLength: maxLengths.description,
    missing: missing.description,
  },
} satisfies NamingFields;

/**
 * Lets an admin edit a group. "Save" sends the text fields; every other change is sent immediately.
 */
export function EditGroupPage({ navigation, route }: PageProps<'EditGroupPage'>) {
  // Nobody should edit a text that another admin has replaced, so the editor waits for the latest.
  const { group, loadStatus } = useGroup(route.params.groupID, 'onOpening');
  return group && loadStatus.state === 'ready' ? (
    <Editor group={group} loadStatus={loadStatus} navigation={navigation} />
  ) : (
    <GroupSubpage {...header} navigation={navigation}>
      <Pending loadStatus={loadStatus} failure={groupFailure} />
    </GroupSubpage>
  );
}

interface EditorProps extends LoadedGroup {
  group: GroupDetails;
  navigation: NavigationHandle;
}

function Editor({ group, loadStatus, navigation }: EditorProps) {
  const form = useNameAndDescription(group);
  const [rules, setRules] = useState<Pick<GroupDetails, 'long_description'>>({});
  const { isSending, send } = useSending();

  const save = () => {
    if (!form.check()) {
      showMissing('Group');
      return;
    }
    const edited = { group_id: group.group_id, ...form.edits, ...rules };
    send(() => dispatch(updateGroupDetails(edited)), {
      onSent: () => AppManager.goBackPage(1, navigation),
    });
  };
  const saveButton = (
    <PressArea aria-busy={isSending} aria-label="Save" hitSlop={14} onPress={save}>
      {isSending ? (
        <ActivityIndicator color={colours.linkBlue} />
      ) : (
        <Text style={textStyle('extraLarge-semiBold-linkBlue')}>Save</Text>
      )}
    </PressArea>
  );

  return (
    <GroupSubpage {...header} action={saveButton} navigation={navigation}>
      <Form isSending={isSending}>
        <PictureArea group={group} />
        <View style={styles.fields}>
          <NameAndDescription fields={fields} form={form} />
          <FormTextField
            {...prose}
            maxLength={maxLengths.rules}
            onChange={({ text }) => setRules({ long_description: text })}
            title="Group Rules"
            value={{ ...group, ...rules }.long_description ?? ''}
          />
        </View>
        <Band title="ADMINS" />
        <MembersGate group={group} loadStatus={loadStatus}>
          {() => (
            <>
              <GroupAdmins groupID={group.group_id} navigation={navigation} />
              <GroupSettings group={group} navigation={navigation} />
            </>
          )}
        </MembersGate>
      </Form>
    </GroupSubpage>
  );
}

const photo = 140;

function PictureArea({ group }: { group: GroupDetails }) {
  const isLoading = useGroupSelector(
    group.group_id,
    (slice) => slice.groupDetailsLoading || slice.uploadGroupPhotoLoading,
  );
  if (isLoading) {
    return (
      <View style={styles.picture}>
        <Placeholder height={photo} width={photo} />
      </View>
    );
  }
  const change = () =>
    choosePicture({ onPicked: (image) => dispatch(uploadGroupPhoto(group.group_id, image)) });
  return (
    <PressArea aria-label="Change picture" onPress={change} style={styles.picture}>
      <GroupPhoto editMe size={photo} source={{ uri: group.group_photo }} style={styles.inert} />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  picture: { alignItems: 'center', height: 220, justifyContent: 'center' },
  inert: { pointerEvents: 'none' },
  fields: { gap: 8, padding: CorValues.padding, paddingTop: 0 },
});
