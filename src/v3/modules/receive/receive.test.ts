import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { formatTimeLeft, getNetworkNotices } from './receiveModel';
import { getReceiveTarget, NotValidatedError } from './receiveRequests';

const sandbox = testSandbox();
beforeEach(async () => {
  connectApi({ showAlert: jest.fn(), showToast: jest.fn() });
  await sandbox.signIn('argentina@zelto.test');
});

test('returns a different address for each network, and the same one when asked again', async () => {
  const on = (network: string) => getReceiveTarget({ currency: 'USDC', network }, true);
  const [ethereum, stellar] = [await on('ethereum'), await on('stellar')];
  expect(ethereum).toMatchObject({ address: expect.stringMatching(/^0x/), memo: '' });
  expect(stellar).toMatchObject({
    address: expect.stringMatching(/^G/),
    memo: expect.stringMatching(/^\d+$/),
  });
  expect(await on('stellar')).toEqual(stellar);
});

test('creates no address before the identity check is passed', async () => {
  const asked = getReceiveTarget({ currency: 'USDC', network: 'polygon' }, false);
  await expect(asked).rejects.toBeInstanceOf(NotValidatedError);
  expect(sandbox.control.requests('/api/v4/address/addresses/')).toEqual([]);
});

test('returns an LNURL if no amount is given, and an invoice if there is one', async () => {
  const question = { currency: 'BTC', network: 'lightning' };
  expect((await getReceiveTarget(question, true)).qr).toMatch(/^LNURL1/);
  const invoice = await getReceiveTarget({ ...question, amount: '0.00001000', description: '' }, true);
  expect(invoice).toMatchObject({
    address: expect.stringMatching(/^lnbc10000n/),
    expiresAt: expect.any(String),
  });
  expect(sandbox.control.requests('/api/v4/address/invoices/')[0]?.body).toMatchObject({
    description: 'Zelto',
  });
});

test('the time left is written in hours, minutes and seconds', () =>
  expect([3725, 61, 1].map(formatTimeLeft)).toEqual(['1:2:5', '0:1:1', '0:0:1']));

test.each([undefined, null, []])('a network with the messages %j has the default notice', (messages) =>
  expect(getNetworkNotices({ messages })).toMatchObject([{ textKey: 'receive_alert_multiple_network' }]),
);
