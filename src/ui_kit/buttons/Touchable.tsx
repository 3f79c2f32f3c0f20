/** The kit's pressable: in a browser it does what a phone's does by itself. */
export { Pressable as Touchable } from 'react-native';
