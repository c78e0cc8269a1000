import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { signIn } from './signIn';
import { chooseSwapToken } from './steps';
import { simulatePhoneSleep } from './visibility';

const WALLET = '/bottombar/products/orvane';

/** Finds the visible element with an ID, because the screens beneath stay in the page. */
const controlsOf = (page: Page) => (id: string) => page.getByTestId(id).filter({ visible: true }).last();

/** Fills in a swap in the wallet, up to its next step. Returns a function that finds its controls. */
async function toSwap(page: Page, from: string, to: string) {
  const control = controlsOf(page);
  await signIn(page, 'argentina@zelto.test', WALLET);
  await page.getByRole('button', { name: 'Swap', exact: true }).click();
  await chooseSwapToken(page, 'from', from);
  await chooseSwapToken(page, 'to', to);
  await control('swap-amount').pressSequentially('0,5');
  return control;
}

test('a customer can create a wallet despite failed requests, and sees its address for deposits', async ({
  page,
  sandbox,
}) => {
  const creations = () => sandbox.requests('/orvane/accounts/1/v1/createAccount');
  const button = page.getByTestId('orvane-create-account');
  sandbox.fault('/orvane/accounts/1/v1/accounts', { status: 400 });
  // The token is requested when the screen opens and again by the first press, so both fail.
  sandbox.fault('/auth/api/users/get-orvane-token', { status: 400, body: ['Try later'], times: 2 });
  sandbox.fault('/orvane/accounts/1/v1/createAccount', { status: 504, processed: true });

  await signIn(page, 'mexico@zelto.test', WALLET);
  // As long as it is unknown whether the customer has a wallet, no new one is offered.
  await page.getByTestId('reconnect-button').click();
  await page.getByRole('checkbox').click();
  await button.click();
  await expect(page.getByText('Try later')).toBeVisible();
  await expect(button).toBeEnabled();
  expect(creations()).toHaveLength(0);

  await button.click();
  await expect(page.getByTestId('total')).toHaveText('0.00 USD');
  expect(creations()).toHaveLength(1);

  await page.getByRole('button', { name: 'Deposit' }).click();
  await page.getByText('Receive funds', { exact: true }).click();
  await expect(page.getByTestId('wallet-address')).toHaveText(/^0x[\da-fA-F]{40}$/);
});

test('each network shows its own tokens, and a hidden token stays hidden', async ({ page, sandbox }) => {
  await signIn(page, 'argentina@zelto.test', WALLET);
  const token = (name: string) => page.getByRole('button', { name }).filter({ visible: true });
  await token('Uniswap').click();
  await page.getByTestId('btn-token-info').click();
  await page.getByText('Hide token').click();
  await expect(token('Uniswap')).toHaveCount(0);

  await page.getByTestId('network-selector').click();
  await page.getByRole('radio', { name: 'Polygon' }).click();
  await expect(page.getByText('Total balance on the Polygon network')).toBeVisible();
  await expect(token('Tether')).toBeVisible();
  await expect(token('Chainlink')).toHaveCount(0);
  for (const { path, headers } of sandbox.requests('/orvane/*')) {
    const [, chain] = /(?:accounts|explorer)\/(\d+)\//.exec(path) ?? [];
    if (chain) expect(headers['x-orvane-chain-id']).toBe(chain);
  }

  await page.reload();
  await page.getByTestId('input-keyboard-1').waitFor();
  await page.keyboard.type('123456');
  await page.getByRole('tab', { name: 'Orvane' }).click();
  await expect(page.getByText('Total balance on the Polygon network')).toBeVisible();
});

test('buying coins from the exchange asks for a code by the chosen method, and a double press buys only once', async ({
  page,
  sandbox,
}) => {
  const email = 'argentina@zelto.test';
  const control = controlsOf(page);
  await signIn(page, email, '/bottombar/products/orvane');
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await page.getByRole('button', { name: /^Buy crypto/ }).click();
  await control('cash-in-fiat-amount').fill('50000');
  sandbox.clearRequests();
  await control('cash-in-fiat-continue').click();
  // The price is loaded again for the confirmation.
  await expect.poll(() => sandbox.requests('/api/v3/rates/').length).toBeGreaterThan(0);
  await control('confirm-cash-in-orvane').click();
  await expect(page.getByText('You have no 2FA method for this action')).toBeVisible();
  await page.goBack();
  sandbox.customer(email).factors = sandbox.customer('sms@zelto.test').factors;
  await control('confirm-cash-in-orvane').dblclick();
  await page
    .getByRole('button', { name: /-1234$/ })
    .filter({ visible: true })
    .first()
    .click();
  await expect.poll(() => sandbox.lastMessage(email, 'sms')?.code).toBeTruthy();
  await control('two-factor-screen-otp-input').fill(sandbox.lastMessage(email, 'sms')?.code ?? '');
  await page.getByRole('button', { name: 'Continue' }).filter({ visible: true }).last().click();
  await expect(page.getByText(/^You're buying ETH with 50.000,00\sARS/)).toBeVisible();
  // Going back doesn't lead to a form that would buy again.
  await page.goBack();
  await expect(control('confirm-cash-in-orvane')).toHaveCount(0);
  const bought = sandbox.requests('/api/v3/transactions/').filter(({ method }) => method === 'POST');
  expect(bought.map(({ body }) => body)).toEqual([
    expect.objectContaining({ txn_type: 'BUY', amount: '50000', currency_pair: 'ETH_ARS' }),
  ]);
});

test('after a pause, a purchase is confirmed at the current fee', async ({ page, sandbox }) => {
  const control = controlsOf(page);
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test', WALLET);
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await page.getByRole('button', { name: /^Buy crypto/ }).click();
  await control('cash-in-fiat-amount').fill('50000');
  await control('cash-in-fiat-continue').click();
  const confirm = control('confirm-cash-in-orvane');
  await expect(page.getByText('Fee (1,00%)')).toBeVisible();
  await expect(confirm).toBeEnabled();

  sandbox.changeFee('balance', 'BUY', '5');
  const { arrived } = sandbox.hold('/api/v3/transactions/gateways/');
  await simulatePhoneSleep(page, 120_000);
  await arrived;
  await expect(confirm).toBeDisabled();
  sandbox.release();
  await expect(page.getByText('Fee (5,00%)')).toBeVisible();
  await expect(confirm).toBeEnabled();
});

test("the exchange isn't offered as the receiver of a token that can't be identified", async ({
  page,
  sandbox,
}) => {
  const tokensPath = '/orvane/accounts/1/v1/swap/tokens';
  sandbox.failNext(tokensPath, 400);
  await signIn(page, 'argentina@zelto.test', WALLET);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  const refused = page.waitForResponse(`**${tokensPath}`);
  await page.getByTestId('send-USDC').first().click();
  await refused;
  await page.getByRole('searchbox').last().fill('\u202Aana.eth ');
  await page.keyboard.press('Enter');
  await page.getByTestId('destination-result').waitFor();
  await page.goBack();
  await page.getByTestId('send-USDC').first().click();
  await page.getByTestId('send-to-zelto').waitFor();
  expect(sandbox.requests('/api/v4/address/currency-addresses/USDC/')).toHaveLength(1);
});

test('if a fee changes before the code is typed, neither a purchase nor a transfer is sent without a new confirmation', async ({
  page,
  sandbox,
}) => {
  const email = 'argentina@zelto.test';
  const control = controlsOf(page);
  const sent = () => sandbox.requests('/api/v3/transactions/', 'POST').length;
  const typeCode = async () => {
    await page
      .getByRole('button', { name: /-1234$/ })
      .filter({ visible: true })
      .first()
      .click();
    const field = control('two-factor-screen-otp-input');
    await field.waitFor();
    await simulatePhoneSleep(page, 120_000);
    await expect.poll(() => sandbox.lastMessage(email, 'sms')?.code).toBeTruthy();
    await field.fill(sandbox.lastMessage(email, 'sms')?.code ?? '');
    await page.getByRole('button', { name: 'Continue' }).filter({ visible: true }).last().click();
  };
  sandbox.customer(email).factors = sandbox.customer('sms@zelto.test').factors;
  await page.clock.install();
  await signIn(page, email, WALLET);
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await page.getByRole('button', { name: /^Buy crypto/ }).click();
  await control('cash-in-fiat-amount').fill('50000');
  await control('cash-in-fiat-continue').click();
  await control('confirm-cash-in-orvane').click();
  sandbox.changeFee('balance', 'BUY', '5');
  await typeCode();
  await expect(page.getByText('The price or the fee has changed')).toBeVisible();
  await expect(page.getByText('Fee (5,00%)')).toBeVisible();

  await page.goBack();
  await page.goBack();
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await page.getByRole('button', { name: /^Transfer from/ }).click();
  await control('select-network-1').click();
  await control('receive-token-USDT').click();
  await control('receive-token-max').click();
  await control('continue-receive-token-button').click();
  await control('send-trx-button').click();
  sandbox.changeNetworkFee('ethereum', 20);
  await typeCode();
  await expect(page.getByText('The price or the fee has changed')).toBeVisible();
  expect(sent()).toBe(0);
  await control('continue-receive-token-button').click();
  await control('send-trx-button').click();
  await typeCode();
  await control('success-go-back-button').waitFor();
  expect(sent()).toBe(1);
});

/**
 * Opens the form that moves all USDT from the exchange to the wallet. Returns a function that finds its
 * controls.
 */
async function toWholeDeposit(page: Page) {
  const control = controlsOf(page);
  await signIn(page, 'argentina@zelto.test', WALLET);
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await page.getByRole('button', { name: /^Transfer from/ }).click();
  await control('select-network-1').click();
  await control('receive-token-USDT').click();
  await control('receive-token-max').click();
  return control;
}

test("moving the whole balance of a coin leaves nothing behind, even if it is shown in the customer's currency", async ({
  page,
  sandbox,
}) => {
  const control = await toWholeDeposit(page);
  const amount = await control('receive-token-amount').inputValue();
  await control('receive-token-unit').click();
  await control('receive-token-max').click();
  await expect(control('receive-token-amount')).toHaveValue(/^[\d.]{5,},\d\d$/);
  await control('continue-receive-token-button').click();
  await control('send-trx-button').dblclick();
  await control('success-go-back-button').waitFor();
  const sent = sandbox.requests('/api/v3/transactions/').filter(({ method }) => method === 'POST');
  expect(sent.map(({ body }) => body)).toEqual([
    expect.objectContaining({
      txn_type: 'SEND',
      currency: 'USDT',
      amount: amount.replaceAll('.', '').replace(',', '.'),
      gateway_data: { network: 'ethereum' },
    }),
  ]);
});

test("while a payment waits for its response, its form can't be edited and shows no error about the new balance", async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  const control = await toWholeDeposit(page);
  await control('continue-receive-token-button').click();
  const deposit = sandbox.hold('/api/v3/transactions/', { method: 'POST', processed: true });
  await control('send-trx-button').click();
  await deposit.arrived;
  await expect(page.getByText('Please wait a few seconds.')).toBeVisible();
  await expect(control('receive-token-amount')).toBeHidden();
  sandbox.release();
  await control('success-go-back-button').click();

  await page.getByRole('button', { name: 'Swap', exact: true }).click();
  await chooseSwapToken(page, 'from', 'DAI');
  await chooseSwapToken(page, 'to', 'UNI');
  await control('swap-use-max').click();
  await page.getByRole('button', { name: 'Preview swap' }).click();
  const amount = control('swap-amount');
  const typed = await amount.inputValue();
  const order = sandbox.hold('/orvane/accounts/1/v1/swap/order', { processed: true });
  await page.getByRole('button', { name: 'Confirm swap' }).click();
  await order.arrived;
  await simulatePhoneSleep(page, 20_000);
  await page.clock.runFor(15_000);
  await expect(amount).toHaveValue(typed);
  await expect(amount).not.toBeEditable();
  await expect(page.getByRole('alert').filter({ visible: true })).toHaveCount(0);
  sandbox.release();
  await control('swap-see-detail').waitFor();
});

test('the swap form waits until all tokens are known, and asks for an approval only if the allowance is known', async ({
  page,
  sandbox,
}) => {
  const control = controlsOf(page);
  const retry = page.getByRole('button', { name: 'Try again' }).filter({ visible: true });
  sandbox.failNext('/orvane/api/balances/erc20/*', 400, {}, { times: 'always' });
  await signIn(page, 'argentina@zelto.test', WALLET);
  await page.getByRole('button', { name: 'Swap', exact: true }).click();
  await retry.waitFor();
  await expect(control('swap-amount')).toBeHidden();
  sandbox.clearFaults();
  await retry.click();
  sandbox.failNext('/orvane/accounts/1/v1/swap/allowance', 400);
  await chooseSwapToken(page, 'from', 'LINK');
  await control('swap-amount').pressSequentially('0,5');
  await retry.waitFor();
  await expect(control('swap-allow-token')).toBeHidden();
  await retry.click();
  await expect(control('swap-allow-token')).toHaveText('Allow use of LINK');
});

test('an approval is paid only once, even if the network is slow and the customer goes back', async ({
  page,
  sandbox,
}) => {
  const [allowance, pending] = ['/orvane/*/swap/allowance', '/orvane/*/pendingTransactions'] as const;
  await page.clock.install();
  const control = await toSwap(page, 'LINK', 'UNI');
  await control('swap-allow-token').click();
  const responsePromise = page.waitForResponse(
    async (answer) => answer.url().endsWith('pendingTransactions') && (await answer.json()).length > 0,
  );
  await control('allowance-continue').click();
  const send = '/orvane/accounts/1/v1/signAndSend';
  await expect.poll(() => sandbox.requests(send).length).toBe(1);
  await page.clock.runFor(6_000);
  const body = await (await responsePromise).json();
  // The approval stays pending, because no block includes it.
  sandbox.failNext(pending, 200, body, { times: 'always' });
  sandbox.failNext(allowance, 200, { allowance: '0' }, { times: 'always' });
  await page.clock.runFor(40_000);
  await page.getByTestId('error-go-back-button').waitFor();
  await page.goBack();
  const waiting = page.getByRole('progressbar', { name: 'Continue' });
  await expect(waiting).toBeVisible();
  await page.goBack();
  await control('swap-allow-token').click();
  // The screen waits for the approval that was already sent.
  await expect(waiting).toBeVisible();
  await page.goBack();
  sandbox.clearFaults();
  sandbox.advance({ minutes: 1 });
  await expect(control('swap-allow-token')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Preview swap' })).toBeEnabled();
  expect(sandbox.requests(send)).toHaveLength(1);
});

test('if a token refuses to raise an allowance, the old one is removed first', async ({ page, sandbox }) => {
  const control = await toSwap(page, 'LINK', 'UNI');
  const allow = async () => {
    await control('allowance-continue').click();
    await expect.poll(() => sandbox.requests('/orvane/accounts/1/v1/signAndSend').length).toBe(1);
    sandbox.clearRequests();
    sandbox.advance({ minutes: 1 });
  };
  await control('swap-allow-token').click();
  await allow();
  await expect(page.getByRole('button', { name: 'Preview swap' })).toBeEnabled();
  await control('swap-amount').fill('1');
  sandbox.fault('/orvane/accounts/1/v1/estimateGas', { status: 400 });
  await control('swap-allow-token').click();
  await page.getByText(/^To set a new limit for LINK/).waitFor();
  await allow();
  await expect(page.getByText(/^To set a new limit for LINK/)).toBeHidden();
  await allow();
  await expect(page.getByRole('button', { name: 'Preview swap' })).toBeEnabled();
});

test('going back while a coin is converted still leads to the swap of its wrapped token', async ({
  page,
  sandbox,
}) => {
  const control = await toSwap(page, 'ETH', 'UNI');
  await control('swap-button').click();
  await page.getByRole('button', { name: 'Review swap' }).click();
  await control('native-swap-confirm').click();
  await page.goBack();
  sandbox.advance({ minutes: 1 });
  await expect(control('allowance-limit')).toHaveValue('0,5');
  await page.goBack();
  await expect(control('swap-allow-token')).toHaveText('Allow use of WETH');
});

test('the wallet reloads its balances if the response to a transfer from the exchange is lost', async ({
  page,
  sandbox,
}) => {
  const control = await toWholeDeposit(page);
  await control('continue-receive-token-button').click();
  sandbox.fault('/api/v3/transactions/', { method: 'POST', processed: true, loss: 'drop' });
  await control('send-trx-button').click();
  await expect(control('total')).toBeVisible();
  sandbox.clearRequests();
  await expect.poll(() => sandbox.requests('/orvane/api/balances/*').length).toBeGreaterThan(0);
});
