import type { ReactNode } from 'react';
import {
  type ImageRequireSource,
  StatusBar,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { crashReports } from '@/platform/crashReports';
import { PressArea } from '../buttons/PressArea';
import { AppImage } from '../images/AppImage';
import { BelowPage } from './BottomInset';
import { SafeAreaStrip } from './SafeAreaStrip';
import { useRouteReport } from './useRouteReport';

/** The result of `getHeaderButtonObject`. */
export interface HeaderButton {
  icon: ImageRequireSource;
  func?: () => void;

  // Not used by the app yet.

  /** For screen readers. `leftButton` has a label of its own. */
  label?: string;
}

interface Props {
  children: ReactNode;
  safeAreaTopColor?: string;
  /** The colour behind the system's navigation bar; white by default. */
  safeAreaBottomColor?: string;
  /** Without a title there is no title row, and so no buttons either. */
  headerTitle?: string;
  headerDescription?: string;
  leftButton?: HeaderButton;
  style?: StyleProp<ViewStyle>;

  // Not used by the app yet.

  headerColor?: string;
  bodyColor?: string;
  /** Lifts the description's two-line limit. */
  descriptionNoLimit?: boolean;
  descriptionPressed?: () => void;
  rightButton?: HeaderButton;
  headerBottomPadding?: number;
}

/** A page's root view with a built-in title bar. */
export const ScreenWrapper = crashReports.timed('ScreenWrapper', Frame);

function Frame(props: Props) {
  const { safeAreaTopColor, safeAreaBottomColor, headerColor, bodyColor } = props;
  useRouteReport();
  return (
    <View style={[styles.page, bodyColor && { backgroundColor: bodyColor }, props.style]}>
      <SafeAreaStrip colour={safeAreaTopColor ?? colours.white} edge="top" />
      <StatusBar barStyle="dark-content" />
      <View style={{ backgroundColor: headerColor ?? colours.white }}>
        {props.headerTitle && <TitleRow {...props} />}
        {props.headerDescription && <Description {...props} />}
      </View>
      <View style={styles.body}>{props.children}</View>
      {safeAreaBottomColor && <BelowPage colour={safeAreaBottomColor} />}
    </View>
  );
}

const TitleRow = ({ headerTitle, leftButton, rightButton, headerBottomPadding }: Props) => (
  <View style={[styles.titleRow, { paddingBottom: headerBottomPadding }]}>
    <BarButton button={leftButton} label="Back" style={styles.leftButton} />
    <Text role="heading" style={styles.title}>
      {headerTitle}
    </Text>
    <BarButton button={rightButton} style={styles.rightButton} />
  </View>
);

interface BarButtonProps {
  button?: HeaderButton;
  label?: string;
  style: ViewStyle;
}

const BarButton = ({ button, label, style }: BarButtonProps) => (
  <PressArea
    aria-label={button?.label ?? label}
    disabled={!button?.func}
    hitSlop={8}
    onPress={button?.func}
    style={[styles.button, style]}
  >
    {button && <AppImage resizeMode="contain" source={button.icon} style={styles.icon} />}
  </PressArea>
);

const Description = ({ headerDescription, descriptionNoLimit, descriptionPressed }: Props) => (
  <Touchable disabled={!descriptionPressed} onPress={descriptionPressed}>
    <Text numberOfLines={descriptionNoLimit ? undefined : 2} style={styles.description}>
      {headerDescription}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  page: { backgroundColor: colours.white, flex: 1 },
  body: { flex: 1 },
  titleRow: { alignItems: 'center', flexDirection: 'row' },
  title: { ...textStyle('titleSize-semiBold-black'), flex: 1, textAlign: 'center' },
  button: { justifyContent: 'center', minHeight: 44, minWidth: 44, width: '10%' },
  leftButton: { alignItems: 'flex-start', paddingLeft: CorValues.padding },
  rightButton: { alignItems: 'flex-end', paddingRight: CorValues.padding },
  icon: { height: 20, width: 20 },
  description: {
    ...textStyle('large-light-black'),
    alignSelf: 'center',
    marginBottom: 8,
    paddingHorizontal: CorValues.padding,
    textAlign: 'center',
    width: '80%',
  },
});
