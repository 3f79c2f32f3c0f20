import { type ImageRequireSource, StyleSheet } from 'react-native';
import { colours } from '@/core/theme';
import { EmptyState } from '@/ui_kit/lists/EmptyState';

const picture: ImageRequireSource = require('../../../final-assets/images/profile-tabs/groups-empty-content-icon.png');

/** Below a search field, where the keyboard leaves it in sight. */
export const NobodyListed = ({ text }: { text: string }) => (
  <EmptyState
    big
    imageBackgroundColour={colours.white}
    imageSource={picture}
    style={styles.note}
    subTitle={text}
  />
);

const styles = StyleSheet.create({ note: { marginVertical: 50 } });
