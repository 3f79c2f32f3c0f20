import { useEffect } from 'react';
import { AppState } from 'react-native';
import { homePageTabs } from '@/core/constants/places';
import { dispatch, getState, useSelector } from '@/core/store';
import { watchUser } from '@/core/store/session';
import { afterPaint } from '@/core/timing/afterPaint';
import { crashReports } from '@/platform/crashReports';
import { supportChat } from '@/platform/supportChat';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { getNumberOfAlerts } from '@/state/notifications/NotificationActionCreators';
import { useOwnID } from '@/state/user/useOwnID';

/** The home shell's side effects, which run for as long as a user is signed in. */
export function useHomeShell(): void {
  useOwnUser();
  useSeenNotifications();

  useEffect(() => {
    afterPaint(() => dispatch(getNumberOfAlerts()));
    const appState = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      // The user may have changed the permission in the phone's settings.
      AppManager.checkInternetIsConected(false, (isOnline) => {
        if (isOnline) AppManager.updateBackendPushNotificationData();
      });
    });
    return () => appState.remove();
  }, []);
}

/**
 * Identifies the user to crash reporting and support chat, and sets up push notifications if they
 * are permitted and enabled.
 */
function useOwnUser(): void {
  const id = useOwnID();

  useEffect(() => {
    const profile = getState().userProfileData;
    if (id === undefined || !profile) return;

    const isSameUser = watchUser();
    const { username = '', first_name = '', last_name = '', phone_number = '' } = profile;
    crashReports.identify({ id, username });
    supportChat.identify({
      userId: username,
      email: username,
      name: `${first_name} ${last_name}`,
      phone: phone_number,
      attributes: { db_id: id },
    });

    const wantsPush = Object.entries(profile).some(
      ([name, value]) => name.includes('notify') && value === true,
    );
    AppManager.checkPushNotificaitonsPermission((isPermitted) => {
      if (isPermitted && wantsPush) AppManager.setupPushNotifications();
    });
    return () => {
      // Without a sign-out, Android has closed its activity, and the next one may be open already.
      if (isSameUser()) return;
      crashReports.identify(null);
      supportChat.identify(null);
    };
  }, [id]);
}

/** Notifications that arrive while the Alerts tab is selected are marked as read. */
function useSeenNotifications(): void {
  const areSeen = useSelector(
    ({ app, notificationsMetaData, notificationsIDCache }) =>
      app.homeTabIndex === homePageTabs.notifications &&
      notificationsIDCache.length > 0 &&
      notificationsMetaData.unreadNotifications > 0,
  );

  useEffect(() => {
    if (areSeen) APIManager.updateLastReadNotificationID();
  }, [areSeen]);
}
