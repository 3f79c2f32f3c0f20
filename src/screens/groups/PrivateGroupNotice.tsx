import { StyleSheet } from 'react-native';
import { colours } from '@/core/theme';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { EmptyState } from '@/ui_kit/lists/EmptyState';

/** Shown to non-members in place of a private group's content. */
export const PrivateGroupNotice = () => (
  <EmptyState
    big
    imageBackgroundColour={colours.white}
    imageSource={sharedPictures.noList}
    style={styles.gate}
    subTitle="This is a private group"
  />
);

const styles = StyleSheet.create({ gate: { margin: 50 } });
