import { dispatch, getState } from '@/core/store';
import { DataCacheActions } from '../caches/DataCacheActions';
import { connectToAPI } from './connectToAPI';
import { deviceRegistrationPath } from './deviceRegistrationPath';

/** Does nothing without a push token. */
export async function registerUnregisterDeviceForNotifications(unregister: boolean): Promise<void> {
  const pushToken = getState().notificationToken?.token;
  if (!pushToken) return;
  const reply = await connectToAPI({
    path: deviceRegistrationPath(pushToken, unregister),
    authorised: true,
    mayBeForbidden: true,
  });
  const isDone = reply.ok || reply.why === 'forbidden';
  if (isDone) dispatch(DataCacheActions.pushNotificationStatusUpdated(`unregister? ${unregister}`));
}
