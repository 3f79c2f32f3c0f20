import { useWindowDimensions } from 'react-native';

/** True on the smallest phones, where titles need a more compact layout. */
export const useNarrowWindow = (): boolean => useWindowDimensions().width <= 320;
