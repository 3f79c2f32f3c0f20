/*
 * Offers group creation as a call-to-action panel once the store holds at least one recommended
 * group. Pressing it only shows a notice; nothing in the store changes.
 */
import { type ImageRequireSource, StyleSheet } from 'react-native';
import { useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { CallToActionPanel } from '@/ui_kit/lists/CallToActionPanel';

const groups: ImageRequireSource = require('../../../final-assets/images/profile-tabs/groups-empty-content-icon.png');
const plus: ImageRequireSource = require('../../../final-assets/images/profile-tabs/add.png');

/** The offer below the groups that there are: to make one's own. */
export function CreateGroupPanel() {
  // The selector yields a boolean, so going from 3 groups to 5 leaves the selected value at true.
  // An empty list gives false, which React renders as nothing.
  const isOffered = useSelector(({ search }) => search.sonaveraRecommendedGroups.length > 0);
  const openSheet = () => AppManager.showAlert('Creating a group is still to come.');
  return (
    isOffered && (
      <CallToActionPanel
        heading="Don't see a group for you?"
        icon={plus}
        imageSource={groups}
        onPress={openSheet}
        style={styles.panel}
        subTitle="Create a group"
      />
    )
  );
}

const styles = StyleSheet.create({ panel: { paddingBottom: 16, paddingTop: 32 } });
