import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import type { GroupPostAttachment } from '@/state/groups/records';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

const cross: ImageRequireSource = require('../../../../final-assets/images/group-page/remove-attachment-button.png');

interface Props extends Partial<GroupPostAttachment> {
  onRemove: () => void;
}

/** The episode or show attached to the post that is being written. */
export const AttachmentPreview = ({
  itemType,
  episodeTitle,
  podcastTitle,
  image,
  onRemove,
}: Props) => (
  <View style={styles.box}>
    <AppImage
      resizeMode="contain"
      source={AppManager.getImageURI(image)}
      style={[styles.picture, { borderRadius: AppManager.platformIsIOS() ? 3 : 10 }]}
    />
    <Text numberOfLines={3} style={styles.title}>
      {itemType === 'episode' ? episodeTitle : podcastTitle}
    </Text>
    <PressArea aria-label="Remove attachment" hitSlop={11} onPress={onRemove} style={styles.remove}>
      <ScaledIcon source={cross} />
    </PressArea>
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    alignSelf: 'flex-end',
    borderColor: '#dadada',
    borderRadius: 4,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 20,
    marginTop: 20,
    padding: 10,
    width: '75%',
  },
  picture: { height: 50, width: 50 },
  title: { ...textStyle('medium-semiBold-headingBlack'), flex: 1, lineHeight: 17 },
  remove: { position: 'absolute', right: -10, top: -10 },
});
