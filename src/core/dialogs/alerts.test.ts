import '@/testing/phone';
import { phone, resetPhone } from '@/testing/phone';
import { handleDefaultAPIResponse, showNoInternetError } from './alerts';

beforeEach(resetPhone);

test('a rejection by the legacy API is shown when it has a reason', () => {
  expect(handleDefaultAPIResponse({ success: true })).toBe(true);
  expect(handleDefaultAPIResponse({ comments: 'Too late.' })).toBe(false);
  expect(handleDefaultAPIResponse({})).toBe(false);
  expect(phone.alerts).toEqual(['Too late.']);
});

test('only one offline alert is open at a time', () => {
  const onClose = jest.fn();
  showNoInternetError(onClose);
  expect(onClose).toHaveBeenCalledTimes(1);

  phone.answersAlerts = false;
  showNoInternetError(onClose);
  showNoInternetError(onClose);
  expect(phone.alerts).toHaveLength(2);
  expect(onClose).toHaveBeenCalledTimes(1);
});
