import type { ReactNode } from 'react';
import {
  type ImageRequireSource,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/core/Text';
import { CorValues, textStyle } from '@/core/theme';
import { ScaledIcon } from '../images/ScaledIcon';
import { BackArrow } from './BackArrow';
import { backArrowBox, bar } from './bar';
import { RightSlot, type RightSlotProps } from './RightSlot';
import { useNarrowWindow } from './useNarrowWindow';

interface Props extends RightSlotProps {
  onBack?: () => void;
  title?: string;
  /** Takes the place of the title. */
  children?: ReactNode;
  leftImage?: ImageRequireSource;
  titleImageSize?: number;
  alignTitle?: TextStyle['textAlign'];
  /** Puts the back arrow as low beside children as beside a title. */
  centerBackButton?: boolean;
  headerBgColour?: string;
  style?: StyleProp<ViewStyle>;
  backButtonStyle?: StyleProp<ViewStyle>;
  titleTextStyle?: StyleProp<TextStyle>;
}

/** A grey bar with a picture before its title; a page may stack its parts in a column. */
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
  const isNarrow = useNarrowWindow();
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
          <Text
            role="heading"
            style={[
              textStyle(isNarrow ? 'plainHeaderTitle-bold-black' : 'headerTitle-bold-black'),
              { textAlign: alignTitle },
              titleTextStyle,
            ]}
          >
            {title}
          </Text>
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
