import { Decimal } from 'decimal.js';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationService } from '@/app/shared/navigation';
import type { RouteParams } from '@/app/shared/routes';
import { canPress, isShown, joinTexts, press, type, waitForText } from '@/testing/customer';
import { PRICE_CHANGED } from '@/testing/payments';
import { alerts, PRICE_EXPIRY_MS, sleep, wait } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { getUnreadableAccounts } from '../../../../sandbox/services/vorrel/balances';
import { getInvestor } from '../../../../sandbox/world/defi/investments';
import { findProtocol } from '../../../../sandbox/world/defi/protocols';

const sandbox = testSandbox();
const investor = 'defi@zelto.test';

beforeEach(async () => {
  await sandbox.signIn(investor);
});

const getBalance = (ticker: string): number => sandbox.getBalance(investor, ticker).toNumber();

const getSentBodies = () => sandbox.getSent('/defi/*');

/**
 * Adds an investment with a lower id than the others, and lets a minute pass. Right after this payment, the outcome
 * of a refused one would count as unknown.
 */
function addOlderInvestment(crypto: string, protocol: string, amount: string): void {
  const { customer, world } = sandbox.control;
  const owner = getInvestor(customer(investor), world);
  owner.invest(crypto, protocol, new Decimal(amount));
  const investment = owner.investments.at(-1);
  if (investment) investment.id = 1;
  sleep(60_000);
}

async function openInvestment(params: RouteParams['DefiInvestmentsDetail']): Promise<string> {
  return joinTexts(await renderRoute({ name: 'DefiInvestmentsDetail', params }));
}

// The customer's investments, with their ids in the sandbox.
const staked = { crypto: 'STETH', protocol: 'LIDO', id: 41 };
const dollars = { crypto: 'USDT', protocol: 'AAVE', id: 43 };

test('customers can withdraw a part while a protocol takes no deposits, and the rest with new yields when it drops the coin', async () => {
  addOlderInvestment('STETH', 'LIDO', '0.01');
  const before = getBalance('ETH');
  // Pauses the offer, but not the customer's investment.
  const offer = { currency: 'STETH', apy: '3.8', temporarily_disabled: true };
  const body = { results: [{ name: 'LIDO', assets: [offer] }] };
  sandbox.control.fault('/defi/api/v1/providers', { status: 200, body, times: 'always' });
  await openInvestment(staked);
  expect(canPress('investment_detail_defi_cashin_button')).toBe(false);
  await press('investment_detail_defi_cashout_button');
  await type('input-defi-amount', '0,02');
  const part = joinTexts(await press('btn-defi-continue'));
  expect(part).toContain(
    "leave in the protocol 0,03020322 ETH Total 0,02 ETH Fee 0,03% - 0,000006 ETH You'll receive 0,019994 ETH",
  );
  expect(joinTexts(await press('btn-defi-confirm'))).toContain(
    "You've withdrawn part of your deposit 0,019994 ETH",
  );
  expect(getBalance('ETH')).toBeCloseTo(before + 0.019994, 8);

  // Now the protocol no longer offers the coin at all.
  sandbox.control.clearFaults();
  const lido = findProtocol('LIDO');
  if (lido) jest.replaceProperty(lido, 'assets', []);
  sleep(PRICE_EXPIRY_MS);
  expect(await openInvestment(staked)).toContain('0,03020322 ETH');
  await press('investment_detail_defi_cashout_button');
  await press('btn-defi-use-all');
  // The yield of a day is added before the customer continues.
  sandbox.control.advance({ days: 1 });
  sleep(PRICE_EXPIRY_MS);
  expect(joinTexts(await press('btn-defi-continue'))).toContain("You'll receive 0,0301973 ETH");
  sandbox.control.advance({ days: 1 });
  sleep(PRICE_EXPIRY_MS);
  const everything = joinTexts(await press('btn-defi-confirm'));
  expect(everything).toContain(
    "leave in the protocol 0 ETH Total 0,0302095 ETH Fee 0,03% - 0,00000906 ETH You'll receive 0,03020044 ETH",
  );
  expect(everything).toContain(PRICE_CHANGED);
  const result = joinTexts(await press('btn-defi-confirm'));
  expect(result).toContain("You've withdrawn your deposit 0,03020044 ETH");
  expect(getBalance('ETH')).toBeCloseTo(before + 0.019994 + 0.03020044, 8);
  expect(getSentBodies()).toMatchObject([{ complete_withdrawal: false }, { complete_withdrawal: true }]);
  expect(await openInvestment(staked)).not.toContain('Withdraw');
});

test('a deposit is sent once, with the fee that the customer has read', async () => {
  const [asset] = findProtocol('COMPOUND')?.assets ?? [];
  const before = getBalance('ETH');
  await openInvestment({ crypto: 'ETH', protocol: 'COMPOUND' });
  await press('investment_detail_defi_cashin_button');
  await type('input-defi-amount', '0,02');
  expect(joinTexts(await press('btn-defi-continue'))).toContain(
    "Fee 0,25% 0,00005 ETH You'll deposit 0,02 ETH",
  );
  // `setup` is the fee of a deposit in percent.
  if (asset) jest.replaceProperty(asset, 'setup', '1');
  sleep(PRICE_EXPIRY_MS);
  const newFee = joinTexts(await press('btn-defi-confirm'));
  expect(newFee).toContain('Fee 1% 0,0002 ETH');
  expect(newFee).toContain(PRICE_CHANGED);
  expect(getSentBodies()).toEqual([]);

  // A proxy responds instead of the exchange, which processes the deposit later.
  sandbox.control.fault('/defi/*', { method: 'POST', late: 5000, status: 200, body: {} });
  // The old total would be wrong, so there is none until the outcome is known.
  expect(joinTexts(await press('btn-defi-confirm'))).toMatch(/^DeFi(?!.*Total balance)/);
  await waitForText('Your earlier transaction was recorded and appears in your account');
  expect(getBalance('ETH')).toBeCloseTo(before - 0.02, 8);
  expect(getSentBodies()).toEqual([{ currency: 'ETH', provider: 'COMPOUND', crypto_amount: 0.02 }]);
  expect(await openInvestment({ crypto: 'ETH', protocol: 'COMPOUND' })).toContain('0,01980000 ETH');
});

test('hides the old amount from customers who left while paying, until the outcome is known', async () => {
  expect(await openInvestment(staked)).toContain('0,05020322 ETH');
  await press('Withdraw');
  await type('input-defi-amount', '0,002');
  await press('btn-defi-continue');
  const response = sandbox.control.hold('/defi/*', { method: 'POST', late: 20_000, loss: 'drop' });
  const paying = press('btn-defi-confirm');
  await response.arrived;
  navigationService.push('Limits', undefined);
  response.release();
  await paying;
  expect(joinTexts(await press('Back'))).not.toContain('0,05020322 ETH');
  await waitForText(/0,04820322 ETH/);
});

test('shows no total while the balances lack the investments, and the right one after a retry', async () => {
  const { control } = sandbox;
  const summary = { total_fiat: '0', total_reference_currency: '0' };
  const body = { data: { config: {}, summary, children: [] } };
  control.fault('/vorrel/api/v1/balances/', { status: 200, body, times: 'always' });
  const unreadable = getUnreadableAccounts(control.customer(investor), control.world).add('defi');
  const unknownTotal = /^DeFi Total balance ARS - /;
  expect(joinTexts(await renderRoute({ name: 'Defi' }))).toMatch(unknownTotal);
  control.clearFaults();
  expect(joinTexts(await press('btn-defi-total-retry'))).toMatch(unknownTotal);
  unreadable.clear();
  expect(joinTexts(await press('btn-defi-total-retry'))).toMatch(
    /^DeFi Total balance ARS [1-9][\d.]+,\d\d ARS/,
  );
});

test('a yield worth less than a cent is shown with two decimals', async () => {
  sandbox.control.receive(investor, '50', 'USDT');
  addOlderInvestment('USDT', 'AAVE', '50');
  expect(await openInvestment({ ...dollars, id: 1 })).toMatch(
    /Accumulated so far 0,0000\d+ USDT ≈ \$ 0,00 ARS/,
  );
});

test('the activity of an investment is complete after a page that failed, with and without the yields', async () => {
  await openInvestment(dollars);
  await press('btn-defi-movements');
  sandbox.control.failNext('/defi/api/v1/operations-paginated', 503);
  await press('Hide yields');
  expect(joinTexts(await press('Try again'))).toMatch(
    /^Activity Hide yields Deposited in DeFi [\d/]+ 100 USDT$/,
  );
  // The deposit was made 29 days ago, and each day has a yield.
  expect((await press('Hide yields')).filter((text) => text === 'Yields')).toHaveLength(29);
});

test('an increase of a deposit can be sent again after a refusal', async () => {
  sandbox.control.receive(investor, '50', 'USDT');
  addOlderInvestment('USDT', 'AAVE', '50');
  await openInvestment(dollars);
  await press('investment_detail_defi_cashin_button');
  await press('btn-defi-use-all');
  await press('btn-defi-continue');
  sandbox.control.failNext('/defi/*', 409, { detail: 'Not now' }, { method: 'POST' });
  await press('btn-defi-confirm');
  expect(alerts).toEqual(['Not now']);
  const increased = joinTexts(await press('btn-defi-confirm'));
  expect(increased).toContain("You've increased your deposit! 6,3483054 USDT");
  expect(getBalance('USDT')).toBeCloseTo(0, 6);
  expect(getSentBodies().at(-1)).toEqual({ investment: '43', crypto_amount: 6.3483054 });
});

test('an offer is promoted only if the last search among the offers has found it', async () => {
  await renderRoute({ name: 'Defi' });
  expect(isShown('defi-promoted-ZQD')).toBe(true);
  await press('btn-defi-all-opportunities');
  await type('Search currency or protocol', 'aave');
  await press('Back');
  expect(isShown('defi-promoted-ZQD')).toBe(false);
});

test('the start screen is reloaded every ten minutes with its placeholder, says if that fails, and stays below an open dialog', async () => {
  const waitTenMinutes = async () => {
    // In one step, the renewal of the session would get its response too late.
    for (let minute = 0; minute < 10; minute += 1) await wait(60_000);
  };
  await renderRoute({ name: 'Defi' });
  const response = sandbox.control.hold('/defi/api/v1/providers');
  await waitTenMinutes();
  expect(isShown('btn-defi-movements')).toBe(false);
  response.release();
  sandbox.control.fault('/defi/api/v1/providers', { status: 503, times: 'always' });
  await waitTenMinutes();
  await waitForText('Content failed to load');
  await press('dropdown-reference-currency');
  await waitTenMinutes();
  expect(isShown('Choose your reference currency')).toBe(true);
});
