import { act } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { changeLanguage } from '@/i18n/i18n';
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

test('shows the coins of a payment that is settled only after its response', async () => {
  const email = 'argentina@zelto.test';
  await sandbox.signIn(email);
  await renderRoute({ name: 'CryptoDetail', params: { currency: 'BTC' } });
  await reloadAfterPayment();
  sandbox.control.receive(email, '1', 'BTC');
  await wait(10_000);
  const balance = sandbox.getBalance(email, 'BTC').toFixed(8).replace('.', ',');
  expect(getValue(await readTexts(), 'My balance')).toBe(`${balance} BTC`);
});
