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

test("doesn't load everything again while the balances are missing after a lost response", async () => {
  await sandbox.signIn('argentina@zelto.test');
  await renderRoute({ name: 'CryptoDetail', params: { currency: 'BTC' } });
  await act(async () => store.dispatch({ type: balanceConstants.BALANCES_IN_DOUBT }));
  sandbox.control.fault('/api/v3/balance/', { status: 503, times: 'always' });
  await reloadAfterPayment();
  sandbox.control.clearRequests();
  await wait(30_000);
  expect(sandbox.control.requests('/api/v3/rates/')).toEqual([]);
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
