/*
 * Lays out a row of back arrow, middle and right slot, where the middle takes all the space left
 * over. Children replace the title there. The props for the right end aren't read here but
 * collected in `slot` and handed to `RightSlot`.
 */
import { StyleSheet, View } from 'react-native';
import { BackArrow } from './BackArrow';
import { BarTitle } from './BarTitle';
import { type BarProps, backArrowBox, bar, RightSlot } from './bar';

interface Props extends BarProps {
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
  const heading = title ? (
    <BarTitle
      small="22-bold-black"
      style={[styles.titleText, { textAlign: alignTitle }]}
      usual="26-bold-black"
    >
      {title}
    </BarTitle>
  ) : null;
  // A non-empty `headerBgColour` comes after `style` and wins; an empty one adds nothing. The
  // arrow gets its low box when there are no children, or when `centerBackButton` asks for it.
  return (
    <View style={[bar, style, headerBgColour && { backgroundColor: headerBgColour }]}>
      <BackArrow
        hitSlop={40}
        maxSize={16}
        onBack={onBack}
        style={[backArrowBox(centerBackButton || !children), centerBackButton && styles.centred]}
        testID={backButtonTestID}
      />
      <View style={styles.title}>{children ?? heading}</View>
      <RightSlot {...slot} />
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { justifyContent: 'center' },
  title: { flex: 1 },
  titleText: { paddingVertical: 8 },
});
