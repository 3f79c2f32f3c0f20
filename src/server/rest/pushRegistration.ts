import { dispatch, getState } from '@/core/store';
import { DataCacheActions } from '../caches/DataCacheActions';
import { connectToAPI } from './connectToAPI';
import { deviceRegistrationPath } from './deviceRegistrationPath';

/** Without a push token no request is sent, and the callback gets true. */
export async function registerUnregisterDeviceForNotifications(
  unregister: boolean,
  callback: (isDone: boolean) => void = () => {},
): Promise<void> {
  const pushToken = getState().notificationToken?.token;
  if (!pushToken) {
    callback(true);
    return;
  }
  const reply = await connectToAPI({
    path: deviceRegistrationPath(pushToken, unregister),
    authorised: true,
    mayBeForbidden: true,
  });
  const isDone = reply.ok || reply.why === 'forbidden';
  if (isDone) dispatch(DataCacheActions.pushNotificationStatusUpdated(`unregister? ${unregister}`));
  callback(isDone);
}
