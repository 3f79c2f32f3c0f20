/*
 * Pairs a call-to-action panel with the sheet that it opens. The store decides whether the panel
 * is offered, and local state decides whether the sheet is visible.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { CallToActionPanel } from '@/ui_kit/lists/CallToActionPanel';
import { CreateGroupSheet } from '../../groups/CreateGroupSheet';

/** The "Create a group" prompt below the suggested groups. */
export function CreateGroupPanel({ navigation }: { navigation: NavigationHandle }) {
  // False for an empty list, so the prompt stays away until there are suggested groups for it to
  // follow.
  const isOffered = useSelector(({ search }) => search.sonaveraRecommendedGroups.length > 0);
  // Kept apart from isOffered: the sheet is rendered outside that condition, so an open sheet
  // stays mounted even if the group list becomes empty.
  const [isCreating, setCreating] = useState(false);
  return (
    <>
      {isOffered && (
        <CallToActionPanel
          heading="Don't see a group for you?"
          icon={sharedPictures.add}
          imageSource={sharedPictures.noGroups}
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
