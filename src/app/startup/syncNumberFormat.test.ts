import { formatAmount } from '@zelto/core-library';
import { getAccountSuccess } from '@/api/actions/accountActions';
import { USER_RESET } from '@/store/slice';
import { store } from '@/store/store';
import { syncNumberFormat } from './syncNumberFormat';

jest.mock('@/platform/locale', () => ({
  getDeviceLocales: () => [{ languageCode: 'en', countryCode: 'MX' }],
}));

test('formats numbers for the region of the device until the country of the account is known', async () => {
  const written = () => formatAmount({ amount: 1234.5, currency: 'EUR' });
  const heard = () => new Promise((resolve) => setTimeout(resolve, 0));
  syncNumberFormat();
  expect(written()).toBe('1,234.50 EUR');

  store.dispatch(getAccountSuccess({ ...store.getState().account.data, username: 'ana', country: 'ES' }));
  await heard();
  expect(written()).toBe('EUR 1.234,50');

  store.dispatch({ type: USER_RESET });
  await heard();
  expect(written()).toBe('1,234.50 EUR');
});
