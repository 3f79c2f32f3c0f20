import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import * as AppManager from '@/services/AppManager';
import { PageHeaderBar } from '@/ui_kit/headers/PageHeaderBar';
import { images } from '@/ui_kit/images/images';

type Props = ComponentProps<typeof PageHeaderBar> & { navigation: NavigationHandle };

/** The header bar of the pages for adding to a list and editing it. */
export const ListHeaderBar = ({ navigation, ...bar }: Props) => (
  <PageHeaderBar
    {...bar}
    leftAction={() => AppManager.goBackPage(1, navigation)}
    leftImage={images['final-images/onboarding/back-arrow.png']}
    style={styles.bar}
  />
);

const styles = StyleSheet.create({ bar: { borderBottomWidth: StyleSheet.hairlineWidth } });
