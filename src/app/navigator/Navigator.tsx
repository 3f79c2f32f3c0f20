import {
  DefaultTheme,
  NavigationContainer,
  type NavigationContainerRef,
  type ParamListBase,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType, Ref } from 'react';
import { type RouteName, rootNavigators } from '@/core/constants/places';
import { appName } from '@/core/constants/theApp';
import { colours } from '@/core/theme';
import type { PageProps } from '@/screens/page';
import { standIns } from '@/screens/standIns';
import { AboveSystemKeys } from '@/ui_kit/frames/SystemKeys';
import { layering, PageLayer } from './PageLayer';
import * as pages from './pages';
import { homeRoutes, onboardingRoutes, routesWithoutBackSwipe } from './routes';

const Stack = createNativeStackNavigator();

/** Every screen draws its own header. */
const options = { headerShown: false, contentStyle: { backgroundColor: colours.white } };

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colours.white } };

type StandInName = keyof typeof standIns;

const pageOf = (name: RouteName): ComponentType<PageProps<never>> =>
  // biome-ignore lint/performance/noDynamicNamespaceImportAccess: all of them have their routes
  name in standIns ? standIns[name as StandInName] : pages[name as Exclude<RouteName, StandInName>];

function RouteStack({ routes }: { routes: readonly RouteName[] }) {
  return (
    <Stack.Navigator
      initialRouteName={routes[0]}
      screenLayout={({ children }) => (
        <PageLayer>
          <AboveSystemKeys>{children}</AboveSystemKeys>
        </PageLayer>
      )}
      screenOptions={{ ...options, ...layering }}
    >
      {routes.map((name) => (
        <Stack.Screen
          getComponent={() => pageOf(name) as ComponentType}
          initialParams={{}}
          key={name}
          name={name}
          options={{ gestureEnabled: !routesWithoutBackSwipe.includes(name) }}
        />
      ))}
    </Stack.Navigator>
  );
}

const OnboardingStack = () => <RouteStack routes={onboardingRoutes} />;
const HomeStack = () => <RouteStack routes={homeRoutes} />;

interface Props {
  ref: Ref<NavigationContainerRef<ParamListBase>>;
}

/** The whole app in two stacks, of which one is there at a time. */
export function Navigator({ ref }: Props) {
  return (
    <NavigationContainer documentTitle={{ formatter: () => appName }} ref={ref} theme={theme}>
      <Stack.Navigator initialRouteName={rootNavigators.onboarding} screenOptions={options}>
        <Stack.Screen component={OnboardingStack} name={rootNavigators.onboarding} />
        <Stack.Screen component={HomeStack} name={rootNavigators.home} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}
