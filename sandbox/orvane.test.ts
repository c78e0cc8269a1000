/** @jest-environment node */
import { encodeFunctionData, erc20Abi, verifyMessage } from 'viem';
import { testServer } from './testing.ts';
import { supportsNetwork } from './world/addresses.ts';
import { chains, findChain, getNetworkCode } from './world/chain/chains.ts';
import { findTokenOfCurrency } from './world/chain/tokens.ts';
import { getWalletAddress } from './world/chain/wallets.ts';
import { cryptoTickers } from './world/currencies.ts';

const sandbox = testServer();
const mine = getWalletAddress('argentina@zelto.test') as `0x${string}`;
const hers = getWalletAddress('brasil@zelto.test') as `0x${string}`;

/**
 * Logs in a customer and sends requests as the wallet's clients do: with a token and the chain, but neither
 * device nor language.
 */
async function open(email: string) {
  const call = await sandbox.caller.signedIn(email);
  const ask = async (path: string, body?: object) => {
    const chain =
      /\/(?:accounts|explorer)\/(\w+)\//.exec(path)?.[1] ?? /chain_id=(\w+)/.exec(path)?.[1] ?? '';
    const headers = { 'X-Mobile-Device-Id': '', 'QZ-Accept-Language': '', 'X-Orvane-Chain-Id': chain };
    return call(`/orvane${path}`, { body, headers });
  };
  const login = await call('/auth/api/users/get-orvane-token', { body: { password: 'Zelto1234' } });
  return { call, ask, orvaneSecret: login.headers.get('x-orvane-token') ?? '' };
}

const find = (list: { data: { symbol: string } }[], symbol: string) =>
  (list.find(({ data }) => data.symbol === symbol) as { data: { balance_wei: string } } | undefined)?.data
    .balance_wei ?? '0';

async function balances({ ask }: Awaited<ReturnType<typeof open>>, address = mine, chain = '1') {
  const native = (await ask(`/api/balances/native-currencies/${address}?chain_id=${chain}`)).body.items;
  const tokens = (await ask(`/api/balances/erc20/${address}?chain_id=${chain}&limit=50&offset=0`)).body.items;
  return (symbol: string) => BigInt(find([...native, ...tokens], symbol));
}

const fees = { gasLimit: '90000', maxFeePerGas: '40000000000', maxPriorityFeePerGas: '1000000000' };
const onEthereum = { ...fees, accessList: [], chainId: '0x1', type: '0x02', nonce: '0x00' };

it('refuses a request whose header names another chain than its address', async () => {
  const call = await sandbox.caller.signedIn('argentina@zelto.test');
  const answer = await call('/orvane/accounts/137/v1/accounts', { headers: { 'X-Orvane-Chain-Id': '1' } });
  expect(answer.status).toBe(400);
});

it('creates a wallet only once and only with the right wallet token', async () => {
  const { ask, orvaneSecret } = await open('mexico@zelto.test');
  const create = (secret?: string) =>
    ask('/accounts/1/v1/createAccount', { orvaneSecret: secret, country: 'MX' });
  expect((await ask('/accounts/1/v1/accounts')).body).toEqual([]);
  expect([(await create()).status, (await create('guessed')).status]).toEqual([400, 403]);
  const { newAccount, account } = (await create(orvaneSecret)).body;
  expect(newAccount).toBe(true);
  expect((await ask('/accounts/137/v1/accounts')).body).toEqual(account);
  expect((await create(orvaneSecret)).body.newAccount).toBe(false);
});

it('sends a coin and a token, which arrive when the block is mined', async () => {
  const wallet = await open('argentina@zelto.test');
  const before = [await balances(wallet), await balances(wallet, hers)] as const;
  const send = (order: object) =>
    wallet.ask('/accounts/1/v1/signAndSend', { ...onEthereum, orvaneSecret: wallet.orvaneSecret, ...order });
  const usdc = (await wallet.ask('/accounts/1/v1/swap/tokens')).body.tokens[0].address;
  const data = encodeFunctionData({ abi: erc20Abi, functionName: 'transfer', args: [hers, 1_500_000n] });
  const { txhash } = (await send({ to: hers, value: '0x16345785d8a0000', data: '0x' })).body;
  expect((await send({ to: usdc, value: '0', data })).body.txhash).toMatch(/^0x/);
  expect((await send({ to: hers, value: String(10n ** 19n), data: '0x' })).status).toBe(400);
  expect((await send({ to: hers, value: '1', data: '0x', chainId: '0x89' })).status).toBe(400);

  const pending = await wallet.ask('/accounts/1/v1/pendingTransactions');
  expect(pending.body.map(({ hash }: { hash: string }) => hash)).toContain(txhash);
  expect((await balances(wallet, hers))('ETH')).toBe(before[1]('ETH'));

  sandbox.control.advance({ seconds: 10 });
  const after = [await balances(wallet), await balances(wallet, hers)] as const;
  expect(after[1]('ETH') - before[1]('ETH')).toBe(10n ** 17n);
  expect(after[1]('USDC') - before[1]('USDC')).toBe(1_500_000n);
  expect(before[0]('USDC') - after[0]('USDC')).toBe(1_500_000n);
  const paid = before[0]('ETH') - after[0]('ETH') - 10n ** 17n;
  expect(paid > 0n && paid < 10n ** 16n).toBe(true);
  const { number } = (await wallet.ask('/explorer/1/api/v3/latest-block', {})).body;
  const page = { toBlock: number, offset: 0, limit: 15, useDatabase: true };
  const mined = (await wallet.ask('/accounts/1/v1/transactions', page)).body;
  expect([mined.length, mined[1].hash, mined[0].tokenTransfers[0].value]).toEqual([15, txhash, '1500000']);
});

it('brings coins to the wallet of somebody who has signed up', async () => {
  const [username, password] = ['ines@example.com', 'Zelto1234'];
  const signUp = { username, password, country: 'AR', terms: true, privacy: true };
  await sandbox.caller.call('/auth/authentication/register/', { body: signUp });
  sandbox.control.customer(username).isEmailConfirmed = true;
  const { ask, orvaneSecret } = await open(username);
  const { account } = (await ask('/accounts/1/v1/createAccount', { orvaneSecret, country: 'AR' })).body;

  const sender = await open('argentina@zelto.test');
  const order = { ...onEthereum, orvaneSecret: sender.orvaneSecret, value: '5', data: '0x' };
  await sender.ask('/accounts/1/v1/signAndSend', { ...order, to: account[0].address });
  sandbox.control.advance({ seconds: 10 });
  expect((await balances(sender, account[0].address))('ETH')).toBe(5n);
});

it('swaps a token only after its approval, and wraps the coin', async () => {
  const wallet = await open('argentina@zelto.test');
  const { ask, orvaneSecret } = wallet;
  const { tokens } = (await ask('/accounts/1/v1/swap/tokens')).body as {
    tokens: { symbol: string; address: `0x${string}` }[];
  };
  const addressOf = (symbol: string) => tokens.find((token) => token.symbol === symbol)?.address ?? '0x';
  const link = addressOf('LINK');
  const order = { fromTokenAddress: link, toTokenAddress: addressOf('DAI'), amount: String(10n ** 18n) };
  const swap = () => ask('/accounts/1/v1/swap/order', { ...order, orvaneSecret, usePermit: false });
  const { quote } = (await ask('/accounts/1/v1/swap/quote', order)).body;
  expect((await swap()).body.detail).toBe('Insufficient funds or allowance');

  const spender = '0x111111125421ca6dc452d289314280a0f8842a65';
  const data = encodeFunctionData({ abi: erc20Abi, functionName: 'approve', args: [spender, 10n ** 18n] });
  await ask('/accounts/1/v1/signAndSend', { ...onEthereum, orvaneSecret, to: link, value: '0', data });
  const allowance = async () =>
    (await ask(`/accounts/1/v1/swap/allowance?contractAddress=${link}`)).body.allowance;
  expect(await allowance()).toBe('0');
  sandbox.control.advance({ seconds: 10 });
  expect(await allowance()).toBe(order.amount);

  const before = await balances(wallet);
  expect((await swap()).body.createdOrder.orderHash).toMatch(/^0x/);
  const coin = {
    fromTokenAddress: '0xeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeee',
    toTokenAddress: addressOf('WETH'),
    amount: '5',
  };
  const wrap = await ask('/accounts/1/v1/swap/classic', { ...coin, orvaneSecret, slippage: 0.5 });
  expect(wrap.body.toAmount).toBe('5');
  sandbox.control.advance({ seconds: 10 });
  const after = await balances(wallet);
  expect(Number(after('DAI') - before('DAI')) / Number(quote.toTokenAmount)).toBeCloseTo(1, 2);
  expect(after('WETH')).toBe(5n);
});

it("signs with the key of the customer's address", async () => {
  const { ask, orvaneSecret } = await open('argentina@zelto.test');
  const sign = (secret: string) =>
    ask('/accounts/1/v1/personalSign', { message: '0x686f6c61', password: mine, orvaneSecret: secret });
  expect((await sign('guessed')).status).toBe(403);
  const { signature } = (await sign(orvaneSecret)).body;
  expect(await verifyMessage({ address: mine, message: 'hola', signature })).toBe(true);
});

it('returns collectibles page by page, and gives each badge only once', async () => {
  const { ask } = await open('argentina@zelto.test');
  const page = async (cursor?: string) =>
    (await ask('/explorer/1/api/v3/nft-collections', { account_address: mine, limit: 5, cursor })).body;
  const first = await page();
  const second = await page(first.cursor);
  expect([first.result.length, second.result.length, second.cursor]).toEqual([5, 1, null]);

  const claim = () => ask('/accounts/1/v1/poaps/claim-hash', { qrHash: 'feria2024' });
  const status = () => ask('/accounts/1/v1/poaps/claim-status/feria2024');
  const badges = async () => (await ask('/explorer/1/api/v3/poaps-claimed', { address: mine })).body.result;
  const had = await badges();
  expect((await status()).body.detail).toBe('Claim status not found');
  expect((await claim()).body.claimed).toBe(true);
  expect((await status()).body.status).toBe('FINISH');
  expect(await badges()).toHaveLength(had.length + 1);
});

/** Returns functions for the exchange account of a wallet's customer. */
function exchangeOf({ call }: Awaited<ReturnType<typeof open>>) {
  const headers = { 'X-Mobile-Device-Id': '', 'QZ-Accept-Language': '' };
  const exchange = (path: string, body?: object) => call(`/main/api${path}`, { body, headers });
  const atExchange = async (currency: string) =>
    Number(
      (await exchange('/v3/balance/')).body.find((row: { currency: string }) => row.currency === currency)
        .amount,
    );
  return { exchange, atExchange };
}

it('receives coins that the exchange sends, and sends coins back to the exchange', async () => {
  const wallet = await open('argentina@zelto.test');
  const { exchange, atExchange } = exchangeOf(wallet);
  const before = await balances(wallet);
  const { network, low } = (await exchange('/v3/transactions/fees/network-fee/ETH/')).body;
  const buy = (amount: string) =>
    exchange('/v3/transactions/', {
      txn_type: 'BUY',
      amount,
      currency_pair: 'ETH_ARS',
      gateway: 'balance',
      gateway_data: {},
      alternative_fee: false,
      auto_send: { address_to: mine, network, network_fee: low },
    });
  expect((await buy('1500')).status).toBe(400);
  const purchase = await buy('31000');
  expect(purchase.status).toBe(201);
  // The exchange sends the coins after a minute, and the network needs a few seconds more.
  sandbox.control.advance({ minutes: 1, seconds: 1 });
  sandbox.control.advance({ seconds: 10 });
  const after = await balances(wallet);
  const received = Number(after('ETH') - before('ETH')) / 1e18;
  expect(received).toBeCloseTo(0.0092, 3);
  expect(Number(purchase.body.crypto_amount)).toBeCloseTo(received, 8);

  const { data } = (await exchange('/v4/address/currency-addresses/ETH/?create_default=1')).body;
  const had = await atExchange('ETH');
  const order = { ...onEthereum, orvaneSecret: wallet.orvaneSecret, value: String(10n ** 17n), data: '0x' };
  await wallet.ask('/accounts/1/v1/signAndSend', { ...order, to: data[0].address });
  sandbox.control.advance({ seconds: 10 });
  expect(await atExchange('ETH')).toBeCloseTo(had + 0.1, 8);
});

it('has a token for every coin that the exchange sends to a wallet', () => {
  const lost = chains.flatMap((chain) =>
    cryptoTickers.filter(
      (ticker) =>
        !chain.isTest &&
        supportsNetwork(ticker, getNetworkCode(chain)) &&
        !findTokenOfCurrency(ticker, chain),
    ),
  );
  expect(lost).toEqual([]);
});

it('moves a token from the exchange to the wallet and back', async () => {
  const [currency, units] = ['ZQD', 2n * 10n ** 18n] as const;
  const wallet = await open('argentina@zelto.test');
  const { exchange, atExchange } = exchangeOf(wallet);
  const [had, held] = [await atExchange(currency), (await balances(wallet))(currency)];
  const { body } = await exchange('/v4/network/networks/ethereum/');
  const { fee } = body.data.currencies.find((row: { currency: string }) => row.currency === currency);
  const order = { txn_type: 'SEND', amount: '2', currency, network_fee: fee, address_to: mine };
  await exchange('/v3/transactions/', { ...order, gateway: 'crypto', gateway_data: { network: 'ethereum' } });
  sandbox.control.advance({ minutes: 1, seconds: 1 });
  sandbox.control.advance({ seconds: 10 });
  expect((await balances(wallet))(currency) - held).toBe(units);

  const given = await exchange(`/v4/address/currency-addresses/${currency}/?create_default=1`);
  const args = [given.body.data[0].address, units] as const;
  await wallet.ask('/accounts/1/v1/signAndSend', {
    ...onEthereum,
    orvaneSecret: wallet.orvaneSecret,
    to: findTokenOfCurrency(currency, findChain('1'))?.contract,
    value: '0',
    data: encodeFunctionData({ abi: erc20Abi, functionName: 'transfer', args }),
  });
  sandbox.control.advance({ seconds: 10 });
  expect(await atExchange(currency)).toBeCloseTo(had - Number(fee), 8);
});

it('passes on a long message from a site to a wallet', async () => {
  const connect = async () => {
    const connection = new WebSocket(`${sandbox.url.replace('http', 'ws')}/orvane/relay`);
    await new Promise((opened) => connection.addEventListener('open', opened));
    return connection;
  };
  const [site, wallet] = [await connect(), await connect()];
  const message = 'x'.repeat(200_000);
  const heard = new Promise((hear) => {
    wallet.addEventListener('message', ({ data }) => {
      const { method, params } = JSON.parse(String(data));
      if (method === 'irn_subscription') hear(params.data.message);
    });
  });
  wallet.send(JSON.stringify({ id: 1, method: 'irn_subscribe', params: { topic: 'a' } }));
  site.send(JSON.stringify({ id: 1, method: 'irn_publish', params: { topic: 'a', message } }));
  expect(await heard).toBe(message);
  for (const connection of [site, wallet]) connection.close();
});
