import { StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';

const size = CorValues.fullSizeProfilePic;

/** The placeholder for the profile picture and the first fields. */
export const EditorPlaceholder = () => (
  <View>
    <Placeholder height={size} radius={size / 2} style={styles.picture} width={size} />
    <Placeholders count={5}>
      <View style={styles.field}>
        <Placeholder width={AppManager.getPercentageWidth(35)} />
        <Placeholder height={18} width={AppManager.getPercentageWidth(49)} />
        <Placeholder height={2} width={AppManager.getPercentageWidth(90)} />
      </View>
    </Placeholders>
  </View>
);

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', marginVertical: CorValues.onBoardingPadding },
  field: { gap: 13, paddingBottom: 28, paddingHorizontal: CorValues.padding },
});
