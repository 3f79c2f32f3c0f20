import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useNavigationState } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { setHomeTabIndex } from '@/core/appState/actions';
import { homeTabRouteNames } from '@/core/navigation/homeTabs';
import { dispatch } from '@/core/store';
import { colours } from '@/core/theme';
import { SidePage } from '@/ui_kit/pages/SidePage';
import { PageBoundary } from '../PageBoundary';
import * as pages from './pages';
import { TabControllerTabBar } from './TabControllerTabBar';

const Tab = createBottomTabNavigator();

/**
 * The home shell: the tab navigator for a signed-in user. Each tab mounts when it is first
 * selected.
 */
export function TabControllerPage() {
  return (
    <Tab.Navigator
      backBehavior="initialRoute"
      initialRouteName="Search"
      screenLayout={({ children, route }) => <TabPage name={route.name}>{children}</TabPage>}
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: colours.white } }}
      tabBar={({ navigation }) => <TabControllerTabBar navigation={navigation} />}
    >
      {homeTabRouteNames.map((name, index) => (
        <Tab.Screen
          // biome-ignore lint/performance/noDynamicNamespaceImportAccess: each of them is a tab
          getComponent={() => pages[name]}
          key={name}
          // A focus listener, because the system's back button also selects a tab.
          listeners={{ focus: () => dispatch(setHomeTabIndex(index)) }}
          name={name}
        />
      ))}
    </Tab.Navigator>
  );
}

function TabPage({ name, children }: { name: string; children: ReactNode }) {
  const isSelected = useNavigationState(({ index, routes }) => routes[index]?.name === name);
  return (
    <SidePage isOffScreen={!isSelected}>
      <PageBoundary name={name}>{children}</PageBoundary>
    </SidePage>
  );
}
