import {
  NavigationContext,
  type NavigationProp,
  NavigationRouteContext,
  type ParamListBase,
} from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { sentryInstumentEvent } from '@/core/navigation';

/** Reports to the crash reporter which page opens on top of the calling page. */
export function useRouteReport(): void {
  const navigation = useContext(NavigationContext);
  const pageKey = useContext(NavigationRouteContext)?.key;

  useEffect(
    () =>
      navigation?.addListener('blur', () =>
        sentryInstumentEvent({ action: { routeName: openedOver(pageKey, navigation) } }),
      ),
    [navigation, pageKey],
  );
}

const topRoute = (navigation?: NavigationProp<ParamListBase>) => {
  const state = navigation?.getState();
  return state?.routes[state.index];
};

function openedOver(pageKey: string | undefined, navigation: NavigationProp<ParamListBase>) {
  const isLeft = !navigation.getState().routes.some(({ key }) => key === pageKey);
  if (isLeft) return undefined;

  const top = topRoute(navigation);
  // If the page is still on top of its own stack, the app has switched to the other stack.
  return top?.key === pageKey ? topRoute(navigation.getParent())?.name : top?.name;
}
