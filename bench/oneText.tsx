// Imports the browser client's libraries, so that the baseline loads them too.
import '@react-navigation/bottom-tabs';
import '@react-navigation/native-stack';
import '@shopify/flash-list';
import 'entities/decode';
import 'expo-clipboard';
import 'expo-font';
import 'expo-image';
import 'expo-store-review';
import 'libphonenumber-js/min';
import 'react-native-safe-area-context';
import 'react-native-svg';
import 'react-native-tab-view';
import 'react-native-toast-message';
import 'react-redux';
import 'redux-thunk';
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

/** The baseline for the start time: the smallest client on the same libraries. */
registerRootComponent(() => <Text>Sonavera</Text>);
