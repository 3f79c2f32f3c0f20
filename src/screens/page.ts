import type { NavigationHandle } from '@/core/navigation';

/** What the navigator gives a page. What a caller may leave out is optional in `Params`. */
export interface PageProps<Params extends object = object> {
  navigation: NavigationHandle;
  route: { params: Params };
}
