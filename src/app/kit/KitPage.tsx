import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { PortalHost } from '@/ui_kit/frames/Portal';
import type { Look } from './Look';
import { sections } from './sections';

const Stack = createNativeStackNavigator();

/** Wraps the kit in a navigator, because some components call `useNavigation`. */
export default function KitPage() {
  return (
    <NavigationContainer documentTitle={{ formatter: () => 'Kit' }}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen component={Kit} name="Kit" />
      </Stack.Navigator>
    </NavigationContainer>
  );
}

function Kit() {
  const shown = new URLSearchParams(window.location.search).get('show') ?? '';
  const looks = sections[shown];
  return (
    <PortalHost>
      <ScrollView style={styles.page}>{looks ? <Looks looks={looks} /> : <Contents />}</ScrollView>
    </PortalHost>
  );
}

const Contents = () =>
  Object.keys(sections).map((name) => (
    <Touchable
      key={name}
      onPress={() => window.location.assign(`/kit?show=${name}`)}
      role="link"
      style={styles.link}
    >
      <Text style={textStyle('large-medium-black')}>{name}</Text>
    </Touchable>
  ));

const Looks = ({ looks }: { looks: Look[] }) =>
  looks.map(({ name, look }) => (
    <View aria-label={name} key={name} role="group">
      <Text style={styles.name}>{name}</Text>
      {look}
    </View>
  ));

const styles = StyleSheet.create({
  page: { backgroundColor: colours.white, flex: 1 },
  link: {
    borderBottomColor: colours.lightGreyOutline,
    borderBottomWidth: StyleSheet.hairlineWidth,
    padding: CorValues.padding,
  },
  name: {
    ...textStyle('extraSmall-regular-darkIconGrey'),
    backgroundColor: colours.lightestGrey,
    marginTop: CorValues.padding,
    paddingHorizontal: CorValues.padding,
    paddingVertical: 4,
  },
});
