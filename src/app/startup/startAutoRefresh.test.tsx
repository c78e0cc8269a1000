import { act } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { changeLanguage } from '@/i18n/i18n';
import { loadIfStale } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import { balanceConstants } from '@/store/constants/balanceConstants';
import { store } from '@/store/store';
import { getValue, readTexts } from '@/testing/customer';
import { wait } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { reloadAfterPayment, startAutoRefresh } from './startAutoRefresh';

const sandbox = testSandbox();

test('names the payment methods in a newly selected language as soon as their screen opens again', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const stopAutoRefresh = startAutoRefresh();
  const route = { name: 'BuyMethods', params: { currency: 'BTC' } } as const;
  expect(await renderRoute(route, 'pt')).toContain('Transferência bancária');
  await act(() => changeLanguage('es', 'AR'));
  const texts = await renderRoute(route, 'es');
  stopAutoRefresh();
  expect(texts).toContain('Transferencia bancaria');
});

test('loads only balances and transactions again after a payment, and nothing while the balances are missing', async () => {
  await sandbox.signIn('argentina@zelto.test');
  await renderRoute({ name: 'CryptoDetail', params: { currency: 'BTC' } });
  const findLaterRequests = async () => {
    await reloadAfterPayment();
    await readTexts();
    sandbox.control.clearRequests();
    await wait(30_000);
    await readTexts();
    return new Set(sandbox.control.requests().map(({ path }) => path));
  };
  expect(await findLaterRequests()).toEqual(
    new Set(['/main/api/v3/balance/', '/vorrel/api/v1/balances/', '/main/api/v3/transactions/']),
  );
  sandbox.control.fault('/api/v3/balance/', { status: 503, times: 'always' });
  // As after a lost response.
  await act(async () => store.dispatch({ type: balanceConstants.BALANCES_IN_DOUBT }));
  expect(await findLaterRequests()).toEqual(new Set());
});

test.each([
  ['has arrived, although the balance no longer changes then', 'COM', false, 'Successful transfer!'],
  ['was cancelled, even if no balance can be loaded', 'CAN', true, "We couldn't process your transfer"],
] as const)('shows that a transfer %s', async (_outcome, status, isOutage, title) => {
  const email = 'argentina@zelto.test';
  await sandbox.signIn(email);
  sandbox.control.endNext(email, 'PRO', status);
  const paid = await sandbox.sendByTag();
  const result = await renderRoute({ name: 'TagResult', params: { id: paid?.data.id ?? '' } });
  expect(result).toContain('Your transfer is in process');
  await reloadAfterPayment();
  if (isOutage) sandbox.control.fault('*/balance*', { status: 503, times: 'always' });
  await wait(10_000);
  expect(await readTexts()).toContain(title);
});

test('shows the coins of a payment that is settled only after its response, even if a reload was refused', async () => {
  const email = 'argentina@zelto.test';
  await sandbox.signIn(email);
  await renderRoute({ name: 'CryptoDetail', params: { currency: 'BTC' } });
  // As the form of the payment does.
  await act(() => loadIfStale(resources.balances));
  sandbox.control.failNext('/api/v3/balance/', 503);
  await reloadAfterPayment();
  sandbox.control.receive(email, '1', 'BTC');
  await wait(10_000);
  const balance = sandbox.getBalance(email, 'BTC').toFixed(8).replace('.', ',');
  expect(getValue(await readTexts(), 'My balance')).toBe(`${balance} BTC`);
});

test('shows at home the transaction and the new balance of the card when a payment has been settled', async () => {
  const email = 'tarjeta@zelto.test';
  await sandbox.signIn(email);
  await renderRoute({ name: 'BottomTabNavigator' });
  await reloadAfterPayment();
  await readTexts();
  sandbox.control.receive(email, '1', 'BTC');
  await wait(10_000);
  const balance = sandbox.getBalance(email, 'BTC').toFixed(8).replace('.', ',');
  expect(await readTexts()).toEqual(expect.arrayContaining([`${balance} BTC`, '≈ 1,00 BTC']));
});
