import '@/testing/phone';
import { resetPhone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { resetStore } from '@/testing/store';
import { dispatch, getState } from '../store';
import { getMaintenanceInfo } from './requests';

test('keeps the notice of maintenance, and the last one while there is no new one', async () => {
  resetPhone();
  resetStore();
  const path = 'v2/admin/get-maintenance-log';
  const notice = { maintenance: true, message: 'Back soon', scheduled_time: '12:00' };
  serve({ [path]: { body: { ...notice, environment: 'staging' } } });
  await dispatch(getMaintenanceInfo());
  const kept = {
    isUnderMaintenance: true,
    maintenanceMessage: 'Back soon',
    maintenanceScheduleTime: '12:00',
  };
  expect(getState().app).toMatchObject(kept);

  for (const answer of ['unreachable', { body: { detail: {} } }, { text: '<html>' }] as const) {
    serve({ [path]: answer });
    await dispatch(getMaintenanceInfo());
    expect(getState().app).toMatchObject(kept);
  }
});
