import { useState } from 'react';
import { View } from 'react-native';
import { podcastTags, reviewTags, userInterests } from '@/core/constants/labels';
import { Chip, type ChipLook } from '@/ui_kit/buttons/Chip';
import { Chips } from '@/ui_kit/buttons/Chips';
import { FormTextField } from '@/ui_kit/fields/FormTextField';
import { useUsernameCheck } from '@/ui_kit/fields/useUsernameCheck';
import { SuccessMessageContent } from '@/ui_kit/frames/SuccessMessageContent';
import { choosePicture } from '@/ui_kit/images/choosePicture';
import { images } from '@/ui_kit/images/images';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import type { Look } from './Look';
import { WithState } from './WithState';

const chips = (look: ChipLook, labels: Record<string, string>): Look => ({
  name: `Chips, ${look}`,
  look: (
    <WithState start={Object.keys(labels).slice(1, 3)}>
      {(selected, onChange) => (
        <View style={{ padding: 16 }}>
          <Chips {...{ labels, look, selected, onChange }} />
        </View>
      )}
    </WithState>
  ),
});

function Username() {
  const [username, setUsername] = useState('dana');
  const { field } = useUsernameCheck(username, { known: 'dana' });
  return (
    <FormTextField
      {...field}
      inputType="username"
      onChange={({ text }) => setUsername(text)}
      style={{ padding: 16 }}
      title="Username"
      value={username}
    />
  );
}

function Picture() {
  const [uri, setUri] = useState('');
  return (
    <ProfilePicture
      editMe
      onPress={() =>
        choosePicture({ onPicked: ({ path }) => setUri(path), onRemove: () => setUri('') })
      }
      size={80}
      source={uri ? { uri } : images['final-images/default-profile-image.png']}
      style={{ alignSelf: 'center', margin: 16 }}
    />
  );
}

export const choices: Look[] = [
  { name: 'choosePicture', look: <Picture /> },
  { name: 'useUsernameCheck: "omar" is taken', look: <Username /> },
  chips('interest', userInterests),
  chips('reviewTag', reviewTags),
  chips('filter', podcastTags),
  {
    name: 'Chip, to remove',
    look: (
      <View style={{ flexDirection: 'row', padding: 12 }}>
        <Chip look="filter" onPress={() => {}} removeOnPress title="Comedy" />
      </View>
    ),
  },
  {
    name: 'SuccessMessageContent',
    look: (
      <View style={{ height: 500 }}>
        <SuccessMessageContent
          continuePressed={() => {}}
          description="You can unblock the user by going to unblock users page in settings."
          title="This user has been blocked!"
        />
      </View>
    ),
  },
];
