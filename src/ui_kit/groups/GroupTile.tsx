import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { Placeholder } from '../Placeholder';
import { PressArea } from '../PressArea';
import { GroupPhoto } from './GroupPhoto';
import type { ListedGroup } from './ListedGroup';

interface Props {
  group: ListedGroup;
  onPress: (groupID: number) => void;
  style?: StyleProp<ViewStyle>;
}

const width = 160;

/** A group in a carousel. */
export const GroupTile = ({ group, onPress, style }: Props) => (
  <PressArea onPress={() => onPress(group.group_id)} style={[styles.tile, style]}>
    <GroupPhoto isFramed={false} size={width} source={{ uri: group.group_photo }} />
    <Text numberOfLines={1} style={[styles.name, styles.firstLine]}>
      {group.name}
    </Text>
    <Text numberOfLines={1} style={styles.description}>
      {group.description}
    </Text>
  </PressArea>
);

export const GroupTilePlaceholder = ({ style }: Pick<Props, 'style'>) => (
  <View style={[styles.tile, style]}>
    <Placeholder height={width} width={width} />
    <Placeholder height={15} style={styles.firstLine} width={130} />
    <Placeholder height={10} style={styles.firstLine} width={110} />
  </View>
);

const styles = StyleSheet.create({
  tile: { height: width + 46, width },
  firstLine: { marginTop: 8 },
  name: { ...textStyle('regular-bold-headingBlack'), lineHeight: 19 },
  description: { ...textStyle('medium-regular-darkIconGrey'), lineHeight: 18 },
});
