import { useContext } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

const none = { top: 0, bottom: 0 };

/** The safe-area insets in points: status bar or notch at the top, navigation bar at the bottom. */
export const useInsets = (): typeof none => useContext(SafeAreaInsetsContext) ?? none;
