import { act } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { changeLanguage } from '@/i18n/i18n';
import { readTexts } from '@/testing/readTexts';
import { renderRoute } from '@/testing/renderRoute';
import { startAutoRefresh } from './startAutoRefresh';

const sandbox = testSandbox();

test('names the payment methods in the language that the customer has just selected', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const stopAutoRefresh = startAutoRefresh();
  expect(await renderRoute({ name: 'BuyMethods', params: { currency: 'BTC' } }, 'pt')).toContain(
    'Transferência bancária',
  );
  await act(() => changeLanguage('es', 'AR'));
  const texts = await readTexts();
  stopAutoRefresh();
  expect(texts).toContain('Transferencia bancaria');
});
