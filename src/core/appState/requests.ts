import * as shape from '../records/shapes';
import { sendServerRequestUtility } from '../requests/sendServerRequestUtility';
import { requestTypes } from '../store/slice';
import { AppActions } from './actions';

const hasRated = shape.record({ has_rated: shape.orElse(shape.flag, false) });
export type HasRated = shape.Read<typeof hasRated>;

export const getIsRatedForPopup = (onSuccess?: (reply: HasRated) => void) =>
  sendServerRequestUtility({
    path: 'user/has-rated',
    answer: hasRated,
    ...requestTypes('GET_IS_RATED'),
    toast: 'none',
    onSuccess,
  });

export const setIsRatedForPopup = () =>
  sendServerRequestUtility({
    path: 'user/toggle-has-rated?has_rated=true',
    ...requestTypes('SET_IS_RATED'),
    toast: 'none',
  });

/** Shows no toast: the settings page reports a failure itself. */
export const deleteMyAccount = () =>
  sendServerRequestUtility({
    path: 'user/delete-my-account',
    ...requestTypes('DELETE_MY_ACCOUNT'),
    method: 'DELETE',
    toast: 'none',
  });

const maintenanceInfo = shape.record(
  { maintenance: shape.orElse(shape.flag, false) },
  { message: shape.text, scheduled_time: shape.text },
);

/**
 * Fetches the server's maintenance notice, which no screen shows yet. If the request fails, the
 * previous notice stays.
 */
export const getMaintenanceInfo = () =>
  sendServerRequestUtility({
    path: 'admin/get-maintenance-log',
    withAuth: false,
    answer: maintenanceInfo,
    successType: AppActions.SET_MAINTENANCE_INFO,
    toPayload: ({ maintenance, message = null, scheduled_time = null }) => ({
      isUnderMaintenance: maintenance,
      maintenanceScheduleTime: scheduled_time,
      maintenanceMessage: message,
    }),
    toast: 'none',
  });
