import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createContext, type ReactNode, useContext, useState } from 'react';
import { setHomeTabIndex } from '@/core/appState/actions';
import { homeTabRouteNames } from '@/core/navigation/homeTabs';
import { dispatch } from '@/core/store';
import { colours } from '@/core/theme';
import { SidePage } from '@/ui_kit/pages/SidePage';
import { PageBoundary } from '../PageBoundary';
import { CoverTabs } from './coverTabs';
import * as pages from './pages';
import { TabControllerTabBar } from './TabControllerTabBar';

const Tab = createBottomTabNavigator();

/** The selected tab's name. `useNavigationState` can miss a tab that `showHomeTab` has selected. */
const SelectedTab = createContext<string | undefined>(undefined);

/**
 * The home shell: the tab navigator for a signed-in user. Each tab mounts when it is first
 * selected.
 */
export function TabControllerPage() {
  const [areCovered, setCovered] = useState(false);
  return (
    <CoverTabs value={setCovered}>
      <Tab.Navigator
        backBehavior="initialRoute"
        initialRouteName="Search"
        layout={({ children, state }) => (
          <SelectedTab value={state.routes[state.index]?.name}>{children}</SelectedTab>
        )}
        screenLayout={({ children, route }) => (
          <TabPage isCovered={areCovered} name={route.name}>
            {children}
          </TabPage>
        )}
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
    </CoverTabs>
  );
}

interface TabPageProps {
  name: string;
  isCovered: boolean;
  children: ReactNode;
}

function TabPage({ name, isCovered, children }: TabPageProps) {
  const isSelected = useContext(SelectedTab) === name;
  return (
    <SidePage isCovered={isCovered} isOffScreen={!isSelected}>
      <PageBoundary name={name}>{children}</PageBoundary>
    </SidePage>
  );
}
