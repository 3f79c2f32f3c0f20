import { useContext } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

const none = { top: 0, bottom: 0 };

/** Points that the system takes of the window: its status bar or island, and its keys. */
export const useInsets = (): typeof none => useContext(SafeAreaInsetsContext) ?? none;
