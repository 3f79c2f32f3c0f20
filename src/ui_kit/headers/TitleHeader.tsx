/*
 * Lays out a row of back arrow, optional icon, title and right slot, with the same base style,
 * arrow box and right end as `PageHeader`. Here the middle can shrink but doesn't grow, so a short
 * title stays right behind the icon and a long one gives way.
 */
import {
  type ImageRequireSource,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { CorValues } from '@/core/theme';
import { ScaledIcon } from '../images/ScaledIcon';
import { BackArrow } from './BackArrow';
import { BarTitle } from './BarTitle';
import { type BarProps, backArrowBox, bar, RightSlot } from './bar';

interface Props extends BarProps {
  leftImage?: ImageRequireSource;
  titleImageSize?: number;
  backButtonStyle?: StyleProp<ViewStyle>;
  /**
   * Comes after `alignTitle`, so a `textAlign` in it wins. It has no effect with children, which
   * replace the title altogether.
   */
  titleTextStyle?: StyleProp<TextStyle>;
}

/** A grey header with an icon before its title. A page may restyle it as a column. */
export function TitleHeader({
  onBack,
  title,
  children,
  leftImage,
  titleImageSize = 1.2,
  alignTitle = 'left',
  centerBackButton = false,
  headerBgColour,
  style,
  backButtonStyle,
  titleTextStyle,
  ...slot
}: Props) {
  // Later styles win: the caller's `style` can change the shared bar and its top margin, but not a
  // non-empty `headerBgColour`.
  return (
    <View style={[bar, styles.bar, style, headerBgColour && { backgroundColor: headerBgColour }]}>
      <BackArrow
        onBack={onBack}
        size={0.9}
        style={[backArrowBox(centerBackButton || !children), backButtonStyle]}
      />
      {leftImage && <ScaledIcon size={titleImageSize} source={leftImage} />}
      <View style={styles.title}>
        {children ?? (
          <BarTitle style={[{ textAlign: alignTitle }, titleTextStyle]}>{title}</BarTitle>
        )}
      </View>
      <RightSlot {...slot} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { marginTop: CorValues.padding },
  title: { flexShrink: 1 },
});
