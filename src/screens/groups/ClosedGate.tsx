import { type ImageRequireSource, StyleSheet } from 'react-native';
import { colours } from '@/core/theme';
import { EmptyState } from '@/ui_kit/lists/EmptyState';

const noList: ImageRequireSource = require('../../../final-assets/images/profile-tabs/no-list.png');

/** In the place of what only a group's members see. */
export const ClosedGate = () => (
  <EmptyState
    big
    imageBackgroundColour={colours.white}
    imageSource={noList}
    style={styles.gate}
    subTitle="This is a private group"
  />
);

const styles = StyleSheet.create({ gate: { margin: 50 } });
