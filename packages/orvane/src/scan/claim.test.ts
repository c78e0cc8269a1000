import { connectHost, type WalletHost } from '../host';
import { claimPoap, getClaimMessage, parseCode } from './claim';

test.each([
  ['https://badges.example/claim/abc', { hash: 'abc' }],
  ['abc', { hash: 'abc' }],
  ['https://badges.example/claim/', { hash: '' }],
  ['../..', undefined],
  ['a/.', undefined],
  ['https://kiosk.example/x', { page: 'https://kiosk.example/x' }],
  ['zelto://website/x', undefined],
])('%s is read as %j', (text, code) => expect(parseCode(text)).toEqual(code));

test.each([
  [{ status: 422 }, 'not_processed'],
  [{ claimed: true, status: 'FINISH' }, 'claimed'],
  [{ status: 'FINISH' }, 'already_claimed'],
  [{}, 'error'],
  [undefined, 'error'],
])('the claim result %j leads to the message "%s"', (result, told) => {
  expect(getClaimMessage(result).textKey).toBe(`orvane_mobile_poap_qr_${told}`);
});

const notYet = { status: 404, text: '{"detail":"Claim status not found"}' };

test.each([
  ['was claimed', { status: 200, text: '{"status":"FINISH"}' }, 'orvane_mobile_poap_qr_claimed'],
  ["wasn't claimed", notYet, 'orvane_mobile_poap_qr_error'],
  ['may have been claimed', { status: 408, text: '' }, 'bad_connection_description'],
])('asks for the status after a lost response: the badge %s', async (_what, after, told) => {
  const send = jest.fn<ReturnType<WalletHost['send']>, [string, RequestInit]>();
  connectHost({ send, report: () => undefined });
  const headers = new Headers();
  send
    .mockResolvedValueOnce({ ...notYet, headers })
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue({ ...after, headers });
  const result = await claimPoap({ baseUrlAccounts: 'https://wallet.test/accounts/1' }, 'abc');
  expect(getClaimMessage(result).textKey).toBe(told);
  expect(send.mock.calls.filter(([, { method }]) => method === 'POST')).toHaveLength(1);
});
