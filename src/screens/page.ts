import type { NavigationHandle } from '@/core/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import type { EpisodeRecord } from '@/server/caches/entityRecords';
import type { PodcastSearchResult } from '@/server/directorySearch';
import type { EditOrigin } from '@/state/feed/editFeedItem';
import type { FeedLocation } from '@/state/feed/feeds';

/** The props that the navigator passes to a route's page. */
export interface PageProps<Name extends RouteName> {
  navigation: NavigationHandle;
  route: { params: RouteParams[Name] };
}

declare module '@/core/navigation/params' {
  interface HigherLayerTypes {
    directoryShow: PodcastSearchResult;
    editOrigin: EditOrigin;
    episode: EpisodeRecord;
    feedLocation: FeedLocation;
  }
}
