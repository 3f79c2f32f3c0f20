import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { setHomeTabIndex } from '@/core/appState/actions';
import { homeTabRouteNames } from '@/core/navigation/homeTabs';
import { dispatch } from '@/core/store';
import { colours } from '@/core/theme';
import { PageBoundary } from '../PageBoundary';
import * as pages from './pages';
import { TabControllerTabBar } from './TabControllerTabBar';

const Tab = createBottomTabNavigator();

/** The home of whoever is signed in; each tab's page is drawn when it is first selected. */
export function TabControllerPage() {
  return (
    <Tab.Navigator
      backBehavior="initialRoute"
      initialRouteName="Search"
      screenLayout={({ children, route }) => (
        <PageBoundary name={route.name}>{children}</PageBoundary>
      )}
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: colours.white } }}
      tabBar={({ navigation }) => <TabControllerTabBar navigation={navigation} />}
    >
      {homeTabRouteNames.map((name, index) => (
        <Tab.Screen
          // biome-ignore lint/performance/noDynamicNamespaceImportAccess: each of them is a tab
          getComponent={() => pages[name]}
          key={name}
          // The system's back button selects a tab too.
          listeners={{ focus: () => dispatch(setHomeTabIndex(index)) }}
          name={name}
        />
      ))}
    </Tab.Navigator>
  );
}
