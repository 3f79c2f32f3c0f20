import { useState } from 'react';
import { type ImageRequireSource, StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { CallToActionPanel } from '@/ui_kit/lists/CallToActionPanel';
import { CreateGroupSheet } from '../../groups/CreateGroupSheet';

const groups: ImageRequireSource = require('../../../../final-assets/images/profile-tabs/groups-empty-content-icon.png');
const plus: ImageRequireSource = require('../../../../final-assets/images/profile-tabs/add.png');

/** The offer below the groups that there are: to make one's own. */
export function CreateGroupPanel({ navigation }: { navigation: NavigationHandle }) {
  const isOffered = useSelector(({ search }) => search.sonaveraRecommendedGroups.length > 0);
  const [isCreating, setCreating] = useState(false);
  return (
    <>
      {isOffered && (
        <CallToActionPanel
          heading="Don't see a group for you?"
          icon={plus}
          imageSource={groups}
          onPress={() => setCreating(true)}
          style={styles.panel}
          subTitle="Create a group"
        />
      )}
      <CreateGroupSheet
        navigation={navigation}
        onClose={() => setCreating(false)}
        visible={isCreating}
      />
    </>
  );
}

const styles = StyleSheet.create({ panel: { paddingBottom: 16, paddingTop: 32 } });
