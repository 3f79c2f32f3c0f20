import {
  CommonActions,
  type NavigationAction,
  type NavigationContainerRef,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import type { RootRoute } from './routeRow';
import type { RouteName, RouteParams } from './routes';

/** The part of a screen's `navigation` prop that these helpers need. */
export interface NavigationHandle {
  dispatch(action: NavigationAction): void;
  isFocused?(): boolean;
}

/** The part of the crash reporter that traces route changes. */
interface RouteTracer {
  routeChanged(name: string, operation: string): void;
}

/** Milliseconds after a `gotoPage` during which further calls are ignored. */
const guardTime = 1000;

let topLevelNavigator: NavigationContainerRef<ParamListBase> | null = null;
let sentryinstrument: RouteTracer | null = null;
let navigatorTimeout = false;

/** The navigation handle for code outside a screen. It acts on the focused stack. */
export const topLevel: NavigationHandle = {
  dispatch: (action) => topLevelNavigator?.dispatch(action),
};

/**
 * Pushes a route, or resets the stack to it. A second call within a second is ignored, so that a
 * double tap opens one page.
 */
export function gotoPage<Name extends RouteName>(
  routeName: Name,
  params: RouteParams[Name],
  reset: boolean,
  navigation: NavigationHandle | null | undefined,
): void {
  if (navigatorTimeout) return;
  navigatorTimeout = true;
  setTimeout(() => {
    navigatorTimeout = false;
  }, guardTime);

  navigation?.dispatch(
    reset
      ? CommonActions.reset({ index: 0, routes: [{ name: routeName }] })
      : StackActions.push(routeName, params),
  );
}

/**
 * Pushes a route without `gotoPage`'s double-tap guard. For navigation that follows a response,
 * which may arrive within a second of the last tap and must not be ignored.
 */
export const openPage = <Name extends RouteName>(
  routeName: Name,
  params: RouteParams[Name],
  navigation: NavigationHandle,
): void => navigation.dispatch(StackActions.push(routeName, params));

/**
 * Pops n screens, through the top-level navigator when the caller has no handle. Does nothing if
 * the caller's page isn't focused: a second tap or a late response would close a different page.
 */
export function goBackPage(n: number, navigation?: NavigationHandle | null): void {
  if (navigation?.isFocused?.() === false) return;
  (navigation ?? topLevel).dispatch(StackActions.pop(n));
}

/** Pops to the stack's first screen, if the caller's page is still focused. */
export function goBackToFirstPage(navigation: NavigationHandle): void {
  if (navigation.isFocused?.() !== false) navigation.dispatch(StackActions.popToTop());
}

/** Switches between the two root stacks. With `reset`, the other stack's state is discarded. */
export function navigateToRootPage<Name extends RouteName | null>(
  rootRoute: RootRoute,
  childRoute: Name,
  params: Name extends RouteName ? RouteParams[Name] : Record<string, never>,
  reset: boolean,
): void {
  if (!rootRoute || !topLevelNavigator) return;

  if (!reset) {
    const child = childRoute ? { screen: childRoute, params } : undefined;
    topLevelNavigator.dispatch(CommonActions.navigate(rootRoute, child));
    return;
  }

  const state = childRoute ? { routes: [{ name: childRoute, params }] } : undefined;
  topLevelNavigator.dispatch({
    ...CommonActions.reset({ index: 0, routes: [{ name: rootRoute, state }] }),
    // Targets the root stack; without a target the nested stack would handle the reset.
    target: topLevelNavigator.getRootState()?.key,
  });
}

/** The state of the mounted navigator: the open pages. */
export const navigationState = () => topLevelNavigator?.getRootState();

/** Whether the back button has a page or a tab to go to. */
export const canGoBack = () => topLevelNavigator?.canGoBack() ?? false;

/**
 * The navigator's ref callback. When Android recreates its activity, the new navigator mounts before
 * the old one unmounts, so the cleanup clears only its own.
 */
export function setTopLevelNavigator(navigator: NavigationContainerRef<ParamListBase> | null) {
  topLevelNavigator = navigator;
  return () => {
    if (topLevelNavigator === navigator) topLevelNavigator = null;
  };
}

export function setSentryRouterInstruement(tracer: RouteTracer): void {
  sentryinstrument = tracer;
}

/** Page containers call this when their page is about to lose focus, to trace the route change. */
export function sentryInstumentEvent(event: { action?: { routeName?: string } }): void {
  const routeName = event.action?.routeName;
  if (routeName) sentryinstrument?.routeChanged(routeName, 'navigation');
}
