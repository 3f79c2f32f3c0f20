import { ActivityIndicator, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';

interface Props {
  /** The height of the adjacent text box when it has one line. */
  height: number;
  isSending: boolean;
  onPress: () => void;
}

/**
 * The "Post" button beside a text box. The box is emptied on the press, so this button's spinner is
 * the only sign that the request is in flight.
 */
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
  // Transparent rather than removed, so that the button keeps its width and its accessible name.
  unseen: { opacity: 0 },
});
