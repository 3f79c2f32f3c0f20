// The test runner can't load the package as it is; this list takes the same props.
export { FlatList as FlashList } from 'react-native';
