import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/Text';
import { textStyle } from '@/core/theme';
import { BackArrow } from './BackArrow';
import { backArrowBox, bar } from './bar';
import { RightSlot, type RightSlotProps } from './RightSlot';
import { useNarrowWindow } from './useNarrowWindow';

interface Props extends RightSlotProps {
  onBack?: () => void;
  title?: string;
  /** Takes the place of the title. */
  children?: ReactNode;
  alignTitle?: TextStyle['textAlign'];
  /** Puts the back arrow as low beside children as beside a title. */
  centerBackButton?: boolean;
  headerBgColour?: string;
  style?: StyleProp<ViewStyle>;
  backButtonTestID?: string;
}

/** A grey bar with a back arrow, a title and room for an action. */
export function PageHeader({
  onBack,
  title,
  children,
  alignTitle = 'left',
  centerBackButton = false,
  headerBgColour,
  style,
  backButtonTestID,
  ...slot
}: Props) {
  const isNarrow = useNarrowWindow();
  return (
    <View style={[bar, style, headerBgColour && { backgroundColor: headerBgColour }]}>
      <BackArrow
        hitSlop={40}
        maxSize={16}
        onBack={onBack}
        style={backArrowBox(centerBackButton || !children)}
        testID={backButtonTestID}
      />
      <View style={styles.title}>
        {children ?? (
          <Text
            role="heading"
            style={[
              textStyle(isNarrow ? '22-bold-black' : '26-bold-black'),
              styles.titleText,
              { textAlign: alignTitle },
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
  title: { flex: 1 },
  titleText: { paddingVertical: 8 },
});
