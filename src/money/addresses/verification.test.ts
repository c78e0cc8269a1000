import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { checkDestination } from './verification';

const sandbox = testSandbox();
const path = '/api/v4/address/verify/';

test.each([
  {
    what: 'a response that calls it invalid',
    status: 200,
    body: { status: 'success', data: { is_valid: false } },
  },
  { what: 'a refusal', status: 400, body: {}, isResponseLost: false },
  { what: 'a refused session', status: 401, body: {}, isResponseLost: true },
  { what: 'too many requests', status: 429, body: {}, isResponseLost: true },
  { what: 'a server error', status: 503, body: '', isResponseLost: true },
])('does not accept the destination after $what', async ({ status, body, isResponseLost }) => {
  connectApi({ showAlert: jest.fn(), showToast: jest.fn() });
  await sandbox.signIn('argentina@zelto.test');
  sandbox.control.failNext(path, status, body);
  const verdict = await checkDestination({ address: '0x1', network: 'ethereum' });
  expect(verdict).toEqual({ isValid: false, code: 'unrecognized_error', isResponseLost });
});

test('accepts a Lightning address only on the Lightning network', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { qz_tag } = sandbox.control.customer('mexico@zelto.test').account;
  const on = (network: string) => checkDestination({ address: `${qz_tag}@zelto.example`, network });
  expect(await on('lightning')).toMatchObject({ isValid: true });
  expect(await on('ethereum')).toMatchObject({ isValid: false, code: 'adr_0004' });
});
