import { act } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { changeLanguage } from '@/i18n/i18n';
import { renderRoute } from '@/testing/renderRoute';
import { startAutoRefresh } from './startAutoRefresh';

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
