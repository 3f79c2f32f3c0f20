import {
  CommonActions,
  type NavigationAction,
  type NavigationContainerRef,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import type { RootRoute } from './routeRow';
import type { RouteName, RouteParams } from './routes';

/** A screen's own navigation handle, as its stack gives it. */
export interface NavigationHandle {
  dispatch(action: NavigationAction): void;
  /** Whether its screen is the one in front. */
  isFocused?(): boolean;
}

/** The crash reporter's side that wants to know of route changes. */
interface RouteTracer {
  routeChanged(name: string, operation: string): void;
}

/** Milliseconds. */
const guardTime = 1000;

let topLevelNavigator: NavigationContainerRef<ParamListBase> | null = null;
let sentryinstrument: RouteTracer | null = null;
let navigatorTimeout = false;

/** The handle of whoever is no screen: it moves the stack that is in front. */
export const topLevel: NavigationHandle = {
  dispatch: (action) => topLevelNavigator?.dispatch(action),
};

/**
 * Moves the caller's stack to a route. A second call within a second is dropped, so that a double tap
 * opens one page.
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
 * Opens a page that an answer of the server leads to, not a tap: one that comes sooner than a second
 * after the last tap must not be dropped.
 */
export const openPage = <Name extends RouteName>(
  routeName: Name,
  params: RouteParams[Name],
  navigation: NavigationHandle,
): void => navigation.dispatch(StackActions.push(routeName, params));

/**
 * Pops n screens, through the top-level navigator when the caller has no handle. A page that is no
 * longer in front can't pop: a second tap, or an answer that comes late, would close another one.
 */
export function goBackPage(n: number, navigation?: NavigationHandle | null): void {
  if (navigation?.isFocused?.() === false) return;
  (navigation ?? topLevel).dispatch(StackActions.pop(n));
}

/** Pops all screens above the first of the stack, if the caller's is still in front. */
export function goBackToFirstPage(navigation: NavigationHandle): void {
  if (navigation.isFocused?.() !== false) navigation.dispatch(StackActions.popToTop());
}

/** Switches between the two root stacks; with reset, nothing of the other one remains. */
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
    // The root stack itself; without a target the stack inside it would answer.
    target: topLevelNavigator.getRootState()?.key,
  });
}

export function setTopLevelNavigator(
  navigator: NavigationContainerRef<ParamListBase> | null,
): void {
  topLevelNavigator = navigator;
}

export function setSentryRouterInstruement(tracer: RouteTracer): void {
  sentryinstrument = tracer;
}

/** Page frames tell it when their page is about to lose focus. */
export function sentryInstumentEvent(event: { action?: { routeName?: string } }): void {
  const routeName = event.action?.routeName;
  if (routeName) sentryinstrument?.routeChanged(routeName, 'navigation');
}
