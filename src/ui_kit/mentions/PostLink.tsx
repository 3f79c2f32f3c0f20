import { ActivityIndicator, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';

interface Props {
  /** Of the box beside it, with one line. */
  height: number;
  isSending: boolean;
  onPress: () => void;
}

/** Sends what is in the box beside it. The box is emptied at once: only this shows that it is on its way. */
export const PostLink = ({ height, isSending, onPress }: Props) => (
  <PressArea
    aria-busy={isSending}
    hitSlop={{ bottom: 8, left: 8, right: 16, top: 8 }}
    onPress={onPress}
    style={[styles.link, { height }]}
  >
    <Text style={[textStyle('large-semiBold-linkBlue'), isSending && styles.unseen]}>Post</Text>
    {isSending && (
      <ActivityIndicator aria-hidden color={colours.linkBlue} style={StyleSheet.absoluteFill} />
    )}
  </PressArea>
);

const styles = StyleSheet.create({
  link: { justifyContent: 'center', marginRight: -4, paddingHorizontal: 4 },
  // It keeps its room, and its name.
  unseen: { opacity: 0 },
});
