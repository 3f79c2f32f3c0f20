import { useWindowDimensions } from 'react-native';

/** Whether titles must do with less room. */
export const useNarrowWindow = (): boolean => useWindowDimensions().width <= 320;
