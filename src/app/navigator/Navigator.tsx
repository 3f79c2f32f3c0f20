import {
  DefaultTheme,
  NavigationContainer,
  type NavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  type RouteProp,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType, Ref } from 'react';
import { appName } from '@/core/constants/appInfo';
import type { NavigationHandle } from '@/core/navigation';
import { type RootRoute, rootNavigators } from '@/core/navigation/routeRow';
import { navigablePages, type RouteName, type RouteParams, routes } from '@/core/navigation/routes';
import { colours } from '@/core/theme';
import { PageBoundary } from '@/screens/PageBoundary';
import { AboveBottomInset } from '@/ui_kit/frames/BottomInset';
import { PageLayer, stackingOptions } from './PageLayer';
import * as pages from './pages';
import { useBrowserBack } from './useBrowserBack';

const Root = createNativeStackNavigator<Record<RootRoute, undefined>>();
const Stack = createNativeStackNavigator<RouteParams>();

const options = {
  // Every screen renders its own header.
  headerShown: false,
  // By default iOS 26 goes back by a drag anywhere on the page, also by one on a slider.
  fullScreenGestureEnabled: false,
  contentStyle: { backgroundColor: colours.white },
};

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colours.white } };

/** Makes TypeScript check each page's props against the params of its route. */
const pageOf: {
  [Name in RouteName]: ComponentType<{
    navigation: NavigationHandle;
    route: RouteProp<RouteParams, Name>;
  }>;
} = pages;

/** Sign-up steps that the user must not leave with the back swipe. */
const withoutBackSwipe: RouteName[] = [
  navigablePages.createProfile,
  navigablePages.notificationsCheck,
];

const screenOf = <Name extends RouteName>(name: Name) => (
  <Stack.Screen
    getComponent={() => pageOf[name]}
    initialParams={{}}
    key={name}
    name={name}
    options={{ gestureEnabled: !withoutBackSwipe.includes(name) }}
  />
);

function RouteStack({ stack, first }: { stack: RootRoute; first: RouteName }) {
  return (
    <Stack.Navigator
      initialRouteName={first}
      screenLayout={({ children, route }) => (
        <PageLayer>
          <AboveBottomInset>
            <PageBoundary name={route.name}>{children}</PageBoundary>
          </AboveBottomInset>
        </PageLayer>
      )}
      screenOptions={{ ...options, ...stackingOptions }}
    >
      {Object.values(navigablePages)
        .filter((name) => routes[name].stacks.includes(stack))
        .map(screenOf)}
    </Stack.Navigator>
  );
}

const OnboardingStack = () => (
  <RouteStack first={navigablePages.splash} stack={rootNavigators.onboarding} />
);
const HomeStack = () => (
  <RouteStack first={navigablePages.tabController} stack={rootNavigators.home} />
);

interface Props {
  ref: Ref<NavigationContainerRef<ParamListBase>>;
  /** The pages to start with, instead of the splash page. */
  initialState?: NavigationState;
}

/** The root navigator: the onboarding stack or the home stack, one at a time. */
export function Navigator({ ref, initialState }: Props) {
  useBrowserBack();
  return (
    <NavigationContainer
      documentTitle={{ formatter: () => appName }}
      initialState={initialState}
      ref={ref}
      theme={theme}
    >
      <Root.Navigator initialRouteName={rootNavigators.onboarding} screenOptions={options}>
        <Root.Screen component={OnboardingStack} name={rootNavigators.onboarding} />
        <Root.Screen component={HomeStack} name={rootNavigators.home} />
      </Root.Navigator>
    </NavigationContainer>
  );
}
