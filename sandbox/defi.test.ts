/** @jest-environment node */
import { testServer } from './testing.ts';

const sandbox = testServer();

async function investor(email: string) {
  const call = await sandbox.caller.signedIn(email);
  const api = (path: string, body?: object) => call(`/defi/api/v1${path}`, { body });
  return {
    api,
    investments: async () => (await api('/investments')).body.results,
    async balance(currency: string): Promise<string> {
      const { body } = await call('/main/api/v3/balance/');
      return body.find((entry: { currency: string }) => entry.currency === currency)?.amount;
    },
  };
}

it('lists invested ETH as STETH, and pays it out with its yield, less the fee', async () => {
  const { api, investments, balance } = await investor('argentina@zelto.test');
  const before = Number(await balance('ETH'));
  const deposit = { currency: 'ETH', provider: 'LIDO', crypto_amount: 0.02 };
  expect((await api('/investments', deposit)).body).toMatchObject({
    currency: 'ETH',
    crypto_amount_wallet: '0.02',
  });
  expect(Number(await balance('ETH'))).toBeCloseTo(before - 0.02, 8);
  const [{ id, ...held }] = await investments();
  expect(held).toMatchObject({ currency: 'STETH', crypto_amount: '0.02', limits: { max_decrease: 0.019 } });

  sandbox.control.advance({ days: 2 });
  const [grown] = await investments();
  expect(Number(grown.crypto_amount)).toBeCloseTo(0.02 * (1 + (2 * 0.038) / 365), 7);
  // 0.01 minus the fee of 0.03 %.
  const part = { investment: `${id}`, crypto_amount: 0.009997, complete_withdrawal: false };
  expect((await api('/withdraw', part)).status).toBe(200);
  expect(Number((await investments())[0].crypto_amount)).toBeCloseTo(Number(grown.crypto_amount) - 0.01, 8);
  expect((await api('/withdraw', { ...part, complete_withdrawal: true })).status).toBe(200);
  expect(await investments()).toEqual([]);
  const earned = Number(grown.crypto_amount) - 0.02;
  expect(Number(await balance('ETH'))).toBeCloseTo(before + earned - 0.02 * 0.0003, 7);

  const { body } = await api(`/operations-paginated?page=1&investment_id=${id}`);
  expect(body.results.map(({ type }: { type: string }) => type)).toEqual(['WIT', 'DEC', 'PRO', 'PRO', 'DEP']);
  expect(body.next).toBeNull();
});

it('includes the latest yields in the total balance, even before the investments are requested', async () => {
  const call = await sandbox.caller.signedIn('defi@zelto.test');
  const total = async () =>
    (await call('/vorrel/api/v1/balances/?ref_currency=ARS&force_reload=true')).body.data.summary;
  sandbox.control.world.clock.stop();
  const before = await total();
  await call('/defi/api/v1/investments');
  expect(await total()).toEqual(before);
});

it.each([
  ['more than the balance', '/investments', { currency: 'ETH', provider: 'LIDO', crypto_amount: 30 }],
  [
    "less than the protocol's minimum",
    '/investments',
    { currency: 'ZQD', provider: 'YEARN', crypto_amount: 1 },
  ],
  ['a paused protocol', '/investments', { currency: 'BTC', provider: 'AAVE', crypto_amount: 0.001 }],
  ['an unknown investment', '/increase', { investment: '7', crypto_amount: 1 }],
  ['an amount as text', '/increase', { investment: '7', crypto_amount: '1' }],
])('refuses %s', async (_what, path, body) => {
  sandbox.control.flip('currency BTC INVEST', 'off');
  const { api } = await investor('argentina@zelto.test');
  expect((await api(path, body)).status).toBe(400);
});
