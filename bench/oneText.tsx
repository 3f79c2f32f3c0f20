// The libraries in the browser client's script.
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

/** The least that a client on the same libraries can draw. */
registerRootComponent(() => <Text>Sonavera</Text>);
