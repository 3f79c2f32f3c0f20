import { StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { handleOf, nameOf, type Person, userTypeOf } from '@/ui_kit/people/person';
import { UserBadges } from '@/ui_kit/people/UserBadges';

interface Props {
  person: Person;
  /** Shows a tick after the name if the person is an influencer. */
  hasTick?: boolean;
  onPress?: () => void;
}

/** Name, badges and username on one line. The username is truncated first. */
export const NameLine = ({ person, hasTick = false, onPress }: Props) => (
  <PressArea disabled={!onPress} hitSlop={{ top: 12 }} onPress={onPress} style={styles.line}>
    <Text numberOfLines={1} style={styles.name}>
      {nameOf(person)}
    </Text>
    <UserBadges isInfluencer={hasTick && person.is_influencer} userType={userTypeOf(person)} />
    <Text numberOfLines={1} style={styles.handle}>
      {handleOf(person)}
    </Text>
  </PressArea>
);

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row' },
  name: { ...textStyle('large-bold-headingBlack'), flexShrink: 1, lineHeight: 20 },
  handle: { ...textStyle('regular-regular-darkIconGrey'), flex: 1, lineHeight: 20, marginLeft: 4 },
});
