/** @jest-environment node */
import { toDecimal } from '@zelto/core-library';
import { calculateFee, calculateProceeds } from '@/money/fees';
import { getQuoteView } from '@/money/quotes/swapModel';
import { OrdersTypeEnum } from '@/store/constants/tradeOrders';
import { calculatePurchase } from '@/v3/modules/buy/buyModel';
import { buildDefiRequest } from '@/v3/modules/defi/amountModel';
import { calculateCost } from '@/v3/modules/pay/payModel';
import { calculateSale } from '@/v3/modules/sell/sellModel';
import { buildSendRequest, createOrder } from '@/v3/modules/send/sendModel';
import {
  calculateOrderResult,
  createOrderBody,
  emptyForm,
  fillPercentage,
} from '@/v3/modules/trade/market/form/orderFormModel';
import { calculateCashIn } from '../../packages/orvane/src/cashIn/cashInModel';
import { testServer } from '../../sandbox/testing';
import { createAddress } from '../../sandbox/world/addresses';
import { house } from '../../sandbox/world/books';
import { findChain } from '../../sandbox/world/chain/chains';
import { getNativeCoin, toWhole } from '../../sandbox/world/chain/tokens';
import { getTokenBalance, getWallet, getWalletAddress } from '../../sandbox/world/chain/wallets';

const sandbox = testServer();
const txs = '/main/api/v3/transactions/';
let email: string;
let call: Awaited<ReturnType<typeof sandbox.caller.signedIn>>;

const post = async (path: string, body: object) => {
  const answer = await call(path, { body });
  if (answer.status >= 300) throw new Error(JSON.stringify([path, body, answer.body]));
  return answer.body;
};
const inWallet = 'ETH in the wallet';
const paidOut = 'money paid out';
async function balances(): Promise<Record<string, string>> {
  const { body } = await call('/main/api/v3/balance/');
  const { control } = sandbox;
  const ethereum = findChain('1');
  const customer = control.customer(email);
  const wallet = getWallet(customer, control.world);
  return {
    ...Object.fromEntries(body.map(({ currency, amount }: Record<string, string>) => [currency, amount])),
    [inWallet]: toWhole(getTokenBalance(wallet, ethereum), getNativeCoin(ethereum)).toFixed(),
    [paidOut]: control.world.books.balance(house.outside, customer.account.currency).toFixed(),
  };
}
const less = (value: string | undefined) => toDecimal(value).neg().toFixed();

/**
 * Performs an operation with the same requests and calculations as its screens. Returns the balance changes
 * that the screens show, by currency.
 */
type Flow = (amount: string) => Promise<Record<string, string | undefined>>;

const fees = { fee: '1', alternativePercentage: '0.75', alternativeTicker: 'ZLT' };
const terms = { fees, ticker: 'BTC', moneyTicker: 'ARS' };
const order = { currency_pair: 'BTC_ARS', gateway: 'balance', gateway_data: {} };
const askPrice = () =>
  post(`${txs}promises/`, { currency_pair: order.currency_pair, alt_currency_pair: 'ZLT_ARS' });

const buy =
  (alternative_fee: boolean): Flow =>
  async (amount) => {
    const { uuid: promise, buy_rate: rate, alt_sell_rate: alternativeRate } = await askPrice();
    const told = calculatePurchase({ ...terms, amount, rate, alternativeRate });
    await post(txs, { ...order, txn_type: 'BUY', amount, promise, alternative_fee });
    expect(toDecimal(told.fee).plus(told.rest).toFixed()).toBe(toDecimal(amount).toFixed());
    return alternative_fee
      ? { ARS: less(amount), BTC: told.alternative.crypto, ZLT: less(told.alternative.fee) }
      : { ARS: less(amount), BTC: told.crypto };
  };

const sell =
  (alternative_fee: boolean): Flow =>
  async (crypto) => {
    const { uuid: promise, sell_rate: rate, alt_sell_rate: alternativeRate } = await askPrice();
    const told = calculateSale({ ...terms, crypto, rate, alternativeRate });
    await post(txs, { ...order, txn_type: 'SELL', amount: crypto, promise, alternative_fee });
    return alternative_fee
      ? { BTC: less(crypto), ARS: told.alternative.rest, ZLT: less(told.alternative.fee) }
      : { BTC: less(crypto), ARS: told.rest };
  };

/** In Mexico, Spain and Uruguay, the money from a sale is paid out at once and never reaches the balance. */
const sellAbroad =
  (gateway: 'bank-transfer' | 'mercadopago', percent: string): Flow =>
  async (amount) => {
    const { currency: money } = sandbox.control.customer(email).account;
    const currency_pair = `BTC_${money}`;
    const rates = (await call('/main/api/v3/rates/')).body;
    const { sell_rate } = rates.find(({ ticker }: { ticker: string }) => ticker === currency_pair);
    const [account] = (await call('/main/api/v3/bankaccounts/')).body;
    const gateway_data =
      gateway === 'mercadopago' ? { email: 'ana@zelto.test' } : { bank_account: account.id };
    await post(txs, { txn_type: 'SELL', amount, currency_pair, gateway, gateway_data });
    return {
      BTC: less(amount),
      [paidOut]: calculateProceeds(amount, sell_rate, percent, money).rest.toFixed(),
    };
  };

const swap: Flow = async (amount) => {
  const pair = { from_currency: 'USDT', to_currency: 'ETH' };
  const quote = await post(`${txs}promises/swap/`, { ...pair, amount, amount_currency: 'USDT' });
  const { currency_pair, uuid: promise } = quote;
  const told = getQuoteView(quote);
  await post(txs, { ...order, txn_type: 'SWAP', amount, currency_pair, promise, alternative_fee: false });
  expect(told.fee).toBe(calculateFee(amount, '0.5', 'USDT').fee.toFixed());
  return { USDT: less(told.amountToSend), ETH: told.amountToReceive };
};

const pay: Flow = async (amount) => {
  await call('/main/api/v4/pay/id/?destination_payment_id=CAFELUNA');
  const question = { from_currency: 'BTC', to_currency: 'ARS', to_amount: Number(amount), gateway: 'coelsa' };
  const { uuid: promise, rate } = await post(`${txs}promises/pay/`, question);
  const gateway_data = { destination_payment_id: 'CAFELUNA' };
  await post(txs, { txn_type: 'PAY', gateway: 'coelsa', promise, gateway_data });
  return { BTC: less(calculateCost(Number(amount), rate).toFixed()) };
};

const overMercadoPago =
  (txn_type: 'DEPOSIT' | 'WITHDRAWAL', percent: string): Flow =>
  async (amount) => {
    const gateway_data = txn_type === 'WITHDRAWAL' ? { email: 'ana@zelto.test' } : {};
    const { fee, rest } = calculateFee(amount, percent, 'ARS');
    const movement = await post(txs, {
      txn_type,
      amount,
      currency: 'ARS',
      gateway: 'mercadopago',
      gateway_data,
    });
    expect([movement.fee, movement.total]).toEqual([fee.toFixed(), rest.toFixed()]);
    return { ARS: txn_type === 'DEPOSIT' ? rest.toFixed() : less(amount) };
  };

const send: Flow = async (amount) => {
  const { data: networks } = (await call('/main/api/v4/network/currency-networks/BTC/')).body;
  const network = networks.find(({ native_network }: { native_network: boolean }) => native_network);
  const receiver = sandbox.control.customer('mexico@zelto.test');
  const { address } = createAddress(receiver, 'BTC', network.network.code, sandbox.control.world);
  const confirmed = createOrder({ currency: 'BTC', address: String(address), amount }, network);
  await post(txs, confirmed ? buildSendRequest(confirmed) : {});
  return { BTC: less(confirmed?.total) };
};

const payUma: Flow = async (amount) => {
  const payments = '/main/api/v4/uma/pay/';
  const { uuid } = (await call('/main/api/v4/uma/handle/$julia@wallet.example')).body.data;
  const wish = { uuid, to_amount: Number(amount), from_currency: 'BTC', to_currency: 'USDC' };
  const { promise } = (await post(payments, wish)).data;
  const { data: told } = (await call(payments + uuid)).body;
  await post(payments + uuid, { promise });
  expect(told.to_amount).toBe(toDecimal(amount).toFixed());
  return { BTC: less(told.from_amount) };
};

const buyForWallet: Flow = async (amount) => {
  const currency_pair = 'ETH_ARS';
  const rates = (await call('/main/api/v3/rates/')).body;
  const { buy_rate: rate } = rates.find(({ ticker }: { ticker: string }) => ticker === currency_pair);
  const { network, low: network_fee } = (await call(`${txs}fees/network-fee/ETH/`)).body;
  const told = calculateCashIn({
    amount,
    commission: fees.fee,
    networkFee: network_fee,
    rate,
    currency: 'ARS',
  });
  const auto_send = { address_to: getWalletAddress(email), network, network_fee };
  await post(txs, { ...order, txn_type: 'BUY', amount, currency_pair, alternative_fee: false, auto_send });
  return { ARS: less(amount), [inWallet]: toDecimal(told.totalInCoins).toFixed() };
};

const enterProtocol: Flow = async (amount) => {
  const place = { isCashin: true, balance: '1', crypto: 'STETH', protocol: 'lido' };
  const held = async () => (await call('/defi/api/v1/investments')).body.results[0];
  const put = async () => {
    const request = buildDefiRequest({ ...place, amount, investment: await held() });
    await post(new URL(request?.url ?? '').pathname, request?.body ?? {});
  };
  // The first opens the investment, the second adds to it.
  await put();
  await put();
  const twice = toDecimal(amount).times(2).toFixed();
  expect((await held()).crypto_amount).toBe(twice);
  return { ETH: less(twice) };
};

const leaveProtocol: Flow = async (amount) => {
  const held = { currency: 'ETH', provider: 'LIDO', crypto_amount: 0.05 };
  await post('/defi/api/v1/investments', held);
  const [investment] = (await call('/defi/api/v1/investments')).body.results;
  const place = {
    isCashin: false,
    balance: held.crypto_amount.toString(),
    crypto: 'STETH',
    protocol: 'lido',
  };
  const request = buildDefiRequest({ ...place, amount, investment });
  await post('/defi/api/v1/withdraw', request?.body ?? {});
  const [{ crypto_amount }] = (await call('/defi/api/v1/investments')).body.results;
  expect(crypto_amount).toBe(toDecimal('0.05').minus(amount).toFixed());
  return { ETH: calculateFee(amount, investment.carry_fee, 'ETH').rest.minus('0.05').toFixed() };
};

const tradeHalf: Flow = async (balance) => {
  sandbox.control.setTradePrice('BTC_USDT', 60_005);
  const move = { amount: balance, currency: 'BTC', origin: 'zelto', destiny: 'vexmarq' };
  await post('/main/api/v3/balance/internal-movement/', move);
  const held = async (code: string) => {
    const { data } = (await call('/trade/balance/')).body;
    return data.find(({ currency_code }: { currency_code: string }) => currency_code === code)
      .available_amount;
  };
  const sale = { isBuy: false, type: OrdersTypeEnum.LIMIT };
  const form = fillPercentage({ ...emptyForm, unitPrice: '60000' }, { ...sale, percent: 50, balance });
  const { data: fees } = (await call('/trade/user-trading-fees?pair=BTC_USDT&side=2')).body;
  const best = { firstBuyPrice: 60_000, firstSellPrice: 60_010 };
  const told = calculateOrderResult(form, sale, { estimate: 0, fees, best, currency: 'USDT' });
  await post(
    '/trade/v2/market/create_order/',
    createOrderBody(form, { ...sale, pair: 'BTC_USDT', fillOrKill: true, estimate: 0 }),
  );
  expect(await held('USDT')).toBe(told.amountToReceive.toNumber());
  expect(await held('BTC')).toBe(toDecimal(balance).minus(form.amount).toNumber());
  return { BTC: less(balance) };
};

// The fees of these amounts end on exactly half of the smallest unit, or slightly more or less, to test the
// rounding.
const money = ['20199.5', '12345.50', '33333.33', '98765.49'];
const coins = ['0.00123456', '0.00100001', '0.00199999'];
// If the fee of the first amount were calculated in coins instead of fiat money, the payout would differ by a
// cent in each country.
const soldAbroad = ['0.00100267', '0.00123456'];
test.each<[string, Flow, string[], string?]>([
  ['purchase', buy(false), money],
  ['purchase with the fee paid in another coin', buy(true), money],
  ['sale', sell(false), coins],
  ['sale with the fee paid in another coin', sell(true), coins],
  ['sale to a Mexican bank', sellAbroad('bank-transfer', '1'), soldAbroad, 'mexico'],
  ['sale to a Spanish bank', sellAbroad('bank-transfer', '1'), soldAbroad, 'espana'],
  ['sale to a Uruguayan bank', sellAbroad('bank-transfer', '1'), soldAbroad, 'uruguay'],
  ['sale to Mercado Pago in Mexico', sellAbroad('mercadopago', '2'), soldAbroad, 'mexico'],
  ['sale to Mercado Pago in Uruguay', sellAbroad('mercadopago', '2'), soldAbroad, 'uruguay'],
  ['swap', swap, ['12.345678', '10.00000100', '33.33333333']],
  ['payment to a merchant', pay, money],
  ['send to an address', send, coins],
  ['payment to an UMA address', payUma, ['12.5', '7.33333333', '10.00000100']],
  ['purchase for the wallet', buyForWallet, ['20199.5', '33333.33', '98765.49']],
  ['sale of half of a balance on the market', tradeHalf, ['0.00255897', '0.00100001']],
  ['deposit', overMercadoPago('DEPOSIT', '4.5'), money],
  ['withdrawal', overMercadoPago('WITHDRAWAL', '1'), money],
  ['deposit into a protocol', enterProtocol, ['0.01234567', '0.00500000', '0.01111150']],
  ['withdrawal from a protocol', leaveProtocol, ['0.01234567', '0.00500000', '0.01111150']],
])('a %s moves exactly the amounts its screens show', async (_, flow, amounts, country = 'argentina') => {
  email = `${country}@zelto.test`;
  for (const amount of amounts) {
    sandbox.control.reset();
    call = await sandbox.caller.signedIn(email);
    const before = await balances();
    const told = await flow(amount);
    sandbox.control.advance({ minutes: 2 });
    // Coins that the exchange has sent to the wallet need a few more seconds on their network.
    sandbox.control.advance({ seconds: 10 });
    const after = await balances();
    const moved = Object.keys(told).map((currency) => [
      currency,
      toDecimal(after[currency]).minus(toDecimal(before[currency])).toFixed(),
    ]);
    expect([amount, Object.fromEntries(moved)]).toEqual([amount, told]);
  }
});
