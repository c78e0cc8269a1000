import type { Page } from '@playwright/test';
import type { Control } from '../sandbox/control.ts';
import { currencies } from '../sandbox/world/currencies.ts';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { button, field, text } from './steps';

const everyCoin = (sandbox: Control, action: string) => {
  for (const ticker of currencies.keys()) sandbox.flip(`currency ${ticker} ${action}`, 'off');
};

const noExchangeAccount = (sandbox: Control) =>
  sandbox.fault('/api/v3/bankaccounts/zelto/', { status: 200, body: [], times: 'always' });

interface Closed {
  what: string;
  flip: (sandbox: Control) => void;
  email: string;
  open: string | ((page: Page) => Promise<unknown>);
  /** The message on the first screen. */
  told: string | RegExp;
  /** The label of the button that leads to another screen, and a text on that screen. */
  wayOn?: [string, string | RegExp];
}

const argentina = 'argentina@zelto.test';
const BACK: Closed['wayOn'] = ['Back', 'Total balance'];

const closed: Closed[] = [
  {
    what: 'deposits by CVU',
    flip: (sandbox) => sandbox.changeFee('bank-transfer-cvu', 'DEPOSIT'),
    email: argentina,
    open: '/deposit/banktransfercvu',
    told: "We aren't taking money this way right now",
    wayOn: ['See other ways', 'How would you like to do it?'],
  },
  {
    what: "the exchange's own account, which a purchase needs,",
    flip: noExchangeAccount,
    email: 'mexico@zelto.test',
    open: (page) => openScreen(page, 'BuyCryptoDirectBuyBankData', { gateway: 'bank-transfer' }),
    told: "We aren't taking money this way right now",
  },
  {
    what: "the exchange's own account, which a deposit needs,",
    flip: noExchangeAccount,
    email: 'colombia@zelto.test',
    open: (page) => openScreen(page, 'CashInBankData'),
    told: "We aren't taking money this way right now",
    wayOn: ['See other ways', 'How would you like to do it?'],
  },
  {
    what: 'the account in dollars',
    flip: () => undefined,
    email: 'colombia@zelto.test',
    open: '/bankaccount/details',
    told: 'This service is not available in your country yet',
    wayOn: BACK,
  },
  {
    what: 'every sale abroad',
    flip: (sandbox) => {
      for (const gateway of ['bank-transfer', 'mercadopago']) sandbox.changeFee(gateway, 'SELL');
    },
    email: 'mexico@zelto.test',
    open: '/operations/sell',
    told: "Sales aren't available at the moment",
  },
  {
    what: 'every sale',
    flip: (sandbox) => everyCoin(sandbox, 'SELL'),
    email: argentina,
    open: (page) => openScreen(page, 'SellCryptoAmount'),
    told: "Sales aren't available at the moment",
    wayOn: BACK,
  },
  {
    what: 'purchases of one coin',
    flip: (sandbox) => sandbox.flip('currency SOL BUY', 'off'),
    email: argentina,
    open: '/buy/SOL',
    told: "SOL can't be bought at the moment",
    wayOn: ['Choose another currency', 'How would you like to do it?'],
  },
  {
    what: 'every swap',
    flip: (sandbox) => {
      for (const action of ['SWAP', 'BUY', 'SELL']) everyCoin(sandbox, action);
    },
    email: argentina,
    open: (page) => openScreen(page, 'Swap'),
    told: "Swaps aren't available at the moment",
    wayOn: BACK,
  },
  {
    what: 'everything that can be sent',
    flip: (sandbox) => {
      everyCoin(sandbox, 'SEND');
      everyCoin(sandbox, 'WITHDRAWAL');
    },
    email: argentina,
    open: (page) => openScreen(page, 'SendCryptoSelectCrypto'),
    told: 'At the moment there are no currencies available to send',
    wayOn: BACK,
  },
  {
    what: 'everything that can be received',
    flip: (sandbox) => {
      everyCoin(sandbox, 'RECEIVE');
      everyCoin(sandbox, 'DEPOSIT');
    },
    email: argentina,
    open: (page) => openScreen(page, 'ReceiveSelectCurrency'),
    told: 'At the moment there are no currencies available to receive',
    wayOn: BACK,
  },
  {
    what: 'one coin for receiving',
    flip: (sandbox) => sandbox.flip('currency BTC RECEIVE', 'off'),
    email: argentina,
    open: '/receive/btc',
    told: "BTC isn't taking deposits right now",
  },
  {
    what: 'transfers to a handle',
    flip: (sandbox) => sandbox.changeFee('balance', 'SEND'),
    email: argentina,
    open: (page) => openScreen(page, 'Tag'),
    told: "This transfer by Zelto Tag isn't available",
    wayOn: BACK,
  },
  {
    what: 'a DeFi protocol',
    flip: (sandbox) => sandbox.flip('currency DAI INVEST', 'off'),
    email: 'defi@zelto.test',
    open: '/products/defi',
    told: 'Some protocols are paused',
  },
  {
    what: 'the trading of one coin',
    flip: (sandbox) => sandbox.flip('currency AXS TRADE', 'off'),
    email: 'trader@zelto.test',
    open: (page) => openScreen(page, 'ZeltoTradeOrderBook'),
    told: /^Axie Infinity can't be traded for the moment/,
  },
  {
    what: 'a coin that leaves the trading market',
    flip: (sandbox) => sandbox.flip('currency BAT LISTING', 'off'),
    email: 'trader@zelto.test',
    open: (page) => openScreen(page, 'ZeltoTradeOrderBook'),
    told: /^You can trade BAT until/,
  },
];

for (const { what, flip, email, open, told, wayOn } of closed) {
  test(`with ${what} closed, the first screen says so and offers a way out`, async ({ page, sandbox }) => {
    flip(sandbox);
    await signIn(page, email, typeof open === 'string' ? open : undefined);
    if (typeof open !== 'string') await open(page);
    await expect(text(page, told)).toBeVisible();
    if (!wayOn) return;
    await button(page, wayOn[0]).click();
    await expect(text(page, wayOn[1])).toBeVisible();
  });
}

test('a network that is closed for deposits shows no address, but the other networks do', async ({
  page,
  sandbox,
}) => {
  sandbox.flip('network ethereum RECEIVE', 'off');
  await signIn(page, argentina, '/receive/usdc');
  await expect(field(page, 'btn-Ethereum')).toBeDisabled();
  await page.keyboard.press('Escape');
  await expect(text(page, "isn't taking deposits right now")).toBeVisible();
  await expect(field(page, 'receive-address')).toBeHidden();
  await field(page, 'btn-receive-other-network').click();
  await field(page, 'btn-Polygon').click();
  await expect(field(page, 'receive-address')).toBeVisible();
});

test('a customer without an identity check who opens a link to a transfer is asked for it', async ({
  page,
}) => {
  await signIn(page, 'new@zelto.test', '/send/crypto/0xab/ethereum/usdc/1');
  await expect(text(page, 'Verify your identity').or(text(page, 'Quick validation'))).toBeVisible();
});

test('a customer who has passed the quick validation of Brazil can withdraw', async ({ page, sandbox }) => {
  const { account } = sandbox.customer('brasil@zelto.test');
  account.schemas = [{ schema: 'SHORT', status: 'OK', kyc_id: account.kyc_id }];
  await signIn(page, 'brasil@zelto.test', '/withdrawal/pix');
  await text(page, 'Pix').click();
  await expect(text(page, 'Key type')).toBeVisible();
});
