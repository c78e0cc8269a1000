import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { getPixAccount } from './pixAccounts';
import { prepareTypedPixKey } from './pixKeys';
import { getBankAccount, isAccountNotFound, isRateLimited } from './receivers';

const sandbox = testSandbox();

test('finds a receiver only by the exact key, and distinguishes an unknown receiver from a failed request', async () => {
  connectApi({ showAlert: jest.fn(), showToast: jest.fn() });
  await sandbox.signIn('brasil@zelto.test');
  const typeOf = async (pixKey: string) => (await getPixAccount({ pixKey })).data?.pixType;
  expect(await typeOf(prepareTypedPixKey('PHONE', '11987654321'))).toBe('PHONE');
  expect(await typeOf('+5511987654321')).toBe('PHONE');
  expect(await typeOf('ana+pix@zelto.test')).toBe('EMAIL');
  expect(await getPixAccount({ pixKey: 'nobody' })).toMatchObject({
    ok: false,
    error: 404,
  });

  expect(await getBankAccount({ cbuCvuAlias: 'julieta.acosta' })).toMatchObject({
    ok: true,
    data: { ownerName: 'Julieta Acosta', bankAccountNumber: expect.stringMatching(/^\d{22}$/) },
  });
  expect(isAccountNotFound(await getBankAccount({ cbuCvuAlias: 'nobody' }))).toBe(true);
  sandbox.control.fault('/api/v3/bankaccounts/verify-cbu-alias/', { loss: 'drop' });
  expect(isAccountNotFound(await getBankAccount({ cbuCvuAlias: 'julieta.acosta' }))).toBe(false);
  sandbox.control.failNext('/api/v3/bankaccounts/verify-cbu-alias/', 429);
  const refused = await getBankAccount({ cbuCvuAlias: 'julieta.acosta' });
  expect([isAccountNotFound(refused), isRateLimited(refused)]).toEqual([false, true]);
  sandbox.control.fault('/api/v3/pix/key-info/', { loss: 'drop' });
  expect(await getPixAccount({ pixKey: '12345678909' })).toEqual({ ok: false, data: null, error: undefined });
});
