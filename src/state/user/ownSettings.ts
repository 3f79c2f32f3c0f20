import { mapNotificationTypeToUserSettings } from '@/core/constants/notices';
import { change, ownAccount } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { dispatch } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { failureToast } from '@/core/toast';
import { failureReporter } from '@/core/toast/failureReporter';
import type { NotifySettings } from '@/server/caches/entityRecords';
import { updateUserProfile } from '@/server/commands/account';
import { protect } from '@/server/protections';
import { changeOwnRecord } from './ownProfile';

type SwitchedNotification = keyof typeof mapNotificationTypeToUserSettings;

type Setting = keyof NotifySettings | 'approve_followers' | 'autoplay_on';

/**
 * Updates a setting optimistically. Most settings are sent over both REST and the websocket, and
 * count as saved if either request succeeds.
 */
async function updateUserSettings(
  key: Setting,
  value: boolean,
  request?: ReturnType<typeof sendServerRequestUtility>,
  isAutomatic = false,
): Promise<RequestResult> {
  const userID = getLoggedInUserId();
  if (userID === undefined) return { ok: false };
  const send = async () => {
    const reportFailure = failureReporter(failureToast('Your setting could not be saved.'));
    const [outcome, reply] = await Promise.all([
      updateUserProfile.ask({ [key]: value }),
      request && dispatch(request),
    ]);
    if (!outcome.ok && !reply && !isAutomatic) reportFailure();
    return reply?.ok ? reply : outcome;
  };

  return change({
    thing: ownAccount,
    part: key,
    before: !value,
    value,
    show: (isOn) => changeOwnRecord(userID, { [key]: isOn }),
    send,
  });
}

/** Without a user action, a failure isn't reported. */
export const setApproveFollowers = (isOn: boolean, isAutomatic = false) =>
  protect({ kind: 'account', id: getLoggedInUserId() ?? 0 }, isOn, () =>
    updateUserSettings('approve_followers', isOn, undefined, isAutomatic),
  );

export const updateNotification = (notification_type: SwitchedNotification, enabled: boolean) =>
  updateUserSettings(
    mapNotificationTypeToUserSettings[notification_type],
    enabled,
    sendServerRequestUtility({
      path: 'user/alter-notification-settings',
      body: { notification_type, enabled },
      toast: 'all',
    }),
  );

export const toggleAutoPlay = (autoplay_on: boolean) =>
  updateUserSettings(
    'autoplay_on',
    autoplay_on,
    sendServerRequestUtility({
      path: withQuery('user/toggle-autoplay', { autoplay_on }),
      toast: 'all',
    }),
  );
