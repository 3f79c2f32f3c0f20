import { useEffect } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { DataCacheActions } from '@/server/caches/DataCacheActions';
import * as AppManager from '@/services/AppManager';

/**
 * Where the home shell will act on what comes from outside: opened share links and import links (with
 * their pop-up, over the tab's page) and pressed notifications. Until then they open the app, no more,
 * and whoever has opened a share link is told so.
 */
export function OutsideInput(_: { navigation: NavigationHandle }) {
  const isShared = useSelector(({ branchIODataCache: link }) =>
    Boolean(link?.custom_object ?? link?.share_type),
  );
  useEffect(() => {
    if (!isShared) return;
    AppManager.showAlert('Opening what a link shares is still to come.');
    dispatch(DataCacheActions.branchIODataCacheUpdated(null));
  }, [isShared]);
  return null;
}
