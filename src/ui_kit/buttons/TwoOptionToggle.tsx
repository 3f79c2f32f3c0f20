import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';

interface Props {
  leftName?: string;
  rightName?: string;
  /** The name of the selected option. */
  active?: string;
  toggle?: () => void;
}

/** Two options side by side, one of them selected. */
export function TwoOptionToggle({ leftName = '', rightName = '', active = '', toggle }: Props) {
  return (
    <View role="radiogroup" style={styles.row}>
      <Segment isSelected={leftName === active} name={leftName} side="left" toggle={toggle} />
      <Segment isSelected={rightName === active} name={rightName} side="right" toggle={toggle} />
    </View>
  );
}

interface SegmentProps {
  name: string;
  side: 'left' | 'right';
  isSelected: boolean;
  toggle?: () => void;
}

function Segment({ name, side, isSelected, toggle }: SegmentProps) {
  return (
    <Touchable
      aria-checked={isSelected}
      onPress={isSelected ? undefined : toggle}
      role="radio"
      style={[styles.segment, styles[side], isSelected && styles.selected]}
    >
      <Text
        style={[
          textStyle(isSelected ? 'large-semiBold-white' : 'large-semiBold-headingBlack'),
          styles.name,
        ]}
      >
        {name}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  segment: {
    alignItems: 'center',
    borderColor: colours.headingBlack,
    borderWidth: StyleSheet.hairlineWidth,
    justifyContent: 'center',
    minHeight: 44,
    minWidth: 120,
    paddingHorizontal: 12,
  },
  // The negative margin overlaps the two borders where the segments meet.
  left: {
    marginRight: -StyleSheet.hairlineWidth,
    borderBottomLeftRadius: CorValues.borderRadiusPill,
    borderTopLeftRadius: CorValues.borderRadiusPill,
  },
  right: {
    borderBottomRightRadius: CorValues.borderRadiusPill,
    borderTopRightRadius: CorValues.borderRadiusPill,
  },
  selected: { backgroundColor: colours.headingBlack },
  name: { textTransform: 'capitalize' },
});
