import { fireEvent, screen } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { readTexts } from './readTexts';
import { renderRoute } from './renderRoute';

const sandbox = testSandbox();

test.each([
  [
    'brasil@zelto.test',
    'pt',
    ['Como você quer sacar?', 'Pix', 'Taxa 0%', 'Transferência bancária', 'Taxa 1%'],
  ],
  [
    'uruguay@zelto.test',
    'en',
    ['How would you like to do it?', 'Bank transfer', 'Fee 0%', 'Mercado Pago', 'Fee 1%'],
  ],
] as const)('reads the ways to withdraw of %s in the language %s', async (customer, language, texts) => {
  await sandbox.signIn(customer);
  await renderRoute({ name: 'CashOutMethods' }, language);
  expect(await readTexts()).toEqual(texts);
});

test('goes on from a screen to the next one', async () => {
  await sandbox.signIn('brasil@zelto.test');
  await renderRoute({ name: 'CashOutMethods' }, 'en');
  await readTexts();
  await fireEvent.press(screen.getByText('Pix'));
  expect(await readTexts()).toContain('CPF');
});
