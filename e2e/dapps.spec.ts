import type { Page } from '@playwright/test';
import { createNamedAddress } from '../sandbox/world/chain/tokens';
import { connectDapp, openSiteLink, requestConnection } from './dapp';
import { expect, test } from './fixtures';
import { signIn, typePin } from './signIn';
import { chooseSwapToken } from './steps';
import { simulatePhoneSleep } from './visibility';

const send = '/orvane/accounts/1/v1/signAndSend';

/** Goes from the wallet's home screen to the amount of a transfer. */
async function openTransfer(page: Page, receiver: string) {
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await page.getByTestId('send-ETH').click();
  await page.getByRole('searchbox').last().fill(receiver);
  await page.keyboard.press('Enter');
  await page.getByTestId('destination-result').click();
}

test('sends the whole balance of a coin, less the fee, to a name, and only once', async ({
  page,
  sandbox,
}) => {
  // The other name registry isn't responsible for `.eth` names, so its failure doesn't matter.
  sandbox.fault('/orvane/explorer/1/api/v3/resolve/ud-address', { status: 400, times: 'always' });
  await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
  await openTransfer(page, 'ana.eth');
  await page.getByTestId('orvane-send-transaction-max').click();
  await page.getByTestId('continue-trx-button').click();
  const amount = await page.getByTestId('send-amount').inputValue();
  // The gas is estimated for an amount of 1, not 0: a contract that forwards what it receives needs more gas
  // for any amount than for none, and the transfer would run out of it.
  const measured = sandbox.requests('/orvane/accounts/1/v1/estimateGas').map(({ body }) => body);
  expect(measured.at(-1)).toMatchObject({ value: '1' });

  sandbox.fault(send, { status: 504, processed: true });
  await page.getByTestId('send-trx-button').dblclick();
  await page.getByTestId('error-go-back-button').click();
  await page.getByRole('tab', { name: 'History' }).click();
  await expect(page.getByText(amount.slice(0, 6)).first()).toBeVisible();
  expect(sandbox.requests(send)).toHaveLength(1);
});

test('a transfer is blocked when the name no longer leads to the address on the screen', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
  await openTransfer(page, 'ana.eth');
  await page.getByTestId('send-amount').fill('0,1');
  await page.getByTestId('continue-trx-button').click();
  const confirm = page.getByTestId('send-trx-button');
  await expect(confirm).toBeEnabled();
  const body = { address: createNamedAddress('somebody else') };
  sandbox.fault('/orvane/explorer/1/api/v3/resolve/ens-address', { status: 200, body, times: 'always' });
  await simulatePhoneSleep(page, 120_000);
  await expect(page.getByText('The name ana.eth no longer points to this address').last()).toBeVisible();
  await expect(confirm).toBeDisabled();
});

test("if the customer has left a transfer before its result arrives, the result doesn't cover the open screen", async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
  await openTransfer(page, 'ana.eth');
  await page.getByTestId('send-amount').fill('0,1');
  await page.getByTestId('continue-trx-button').click();
  sandbox.slow(send, 4_000);
  await page.getByTestId('send-trx-button').click();
  await page.getByText('Please wait a few seconds.').waitFor();
  await page.goBack();
  const destination = page.getByRole('searchbox').last();
  await destination.fill('bruna.eth');
  await expect(page.getByText(/^You sent 0,1\sETH to ana.eth/)).toBeVisible();
  await expect(destination).toBeVisible();
});

test("a transfer without a response isn't sent again after a reload", async ({ page, sandbox }) => {
  const transfer = async () => {
    await openTransfer(page, 'ana.eth');
    await page.getByTestId('send-amount').fill('0,1');
    await page.getByTestId('continue-trx-button').click();
    await page.getByTestId('send-trx-button').click();
  };
  await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
  const { arrived } = sandbox.hold(send);
  await transfer();
  await arrived;
  // The browser asks whether to leave the page, because a payment is under way.
  page.on('dialog', (dialog) => dialog.accept());
  await page.reload();
  await typePin(page);
  await page.getByRole('tab', { name: 'Orvane' }).click();
  await transfer();
  await page.getByText('An earlier payment is still on its way').waitFor();
  expect(sandbox.requests(send)).toHaveLength(1);
});

test('a site connects, gets its signatures, gets each transaction sent once, and is disconnected', async ({
  page,
  sandbox,
}) => {
  const approve = () => page.getByTestId('approve-pairing-button').filter({ visible: true }).last().click();
  const waitForNetworkChange = async (network: string) => {
    await page.getByText('Change network').last().waitFor();
    await expect(page.getByText(network, { exact: true }).last()).toBeVisible();
  };
  const { dapp, account, ask } = await connectDapp(page, 'argentina@zelto.test');
  const signature = ask('personal_sign', ['0x486f6c61', account]);
  await expect(page.getByTestId('message-to-sign')).toHaveText('Hola');
  await approve();
  expect(await signature).toMatch(/^0x[\da-f]{130}$/);

  const refused = ask('personal_sign', ['0x4e6f', account]).catch(({ message }) => message);
  await expect(page.getByTestId('message-to-sign')).toHaveText('No');
  await page.getByTestId('cancel-pairing-button').last().click();
  expect(await refused).toBe('User rejected methods.');

  const transaction = { from: account, to: account, value: '0x2386f26fc10000' };
  const sent = ask('eth_sendTransaction', [transaction], 'eip155:137');
  await waitForNetworkChange('Polygon');
  await approve();
  await expect(page.getByTestId('dapp-amount')).toHaveText('0,01 MATIC');
  await page.getByTestId('approve-pairing-button').last().dblclick();
  expect(await sent).toMatch(/^0x[\da-f]{64}$/);
  expect(sandbox.requests('/orvane/accounts/137/v1/signAndSend')).toHaveLength(1);

  // The wallet is still on Polygon. The later of two requests covers the earlier one, and each asks to change
  // to its own network.
  const first = ask('eth_sendTransaction', [{ ...transaction, value: '0x16345785d8a0000' }]);
  await waitForNetworkChange('Ethereum');
  await approve();
  await expect(page.getByTestId('dapp-amount')).toHaveText('0,1 ETH');
  const second = ask('eth_sendTransaction', [transaction], 'eip155:137');
  await waitForNetworkChange('Polygon');
  await approve();
  await expect(page.getByTestId('dapp-amount').last()).toHaveText('0,01 MATIC');
  await approve();
  await second;
  await approve();
  await page.getByText('Change network').first().waitFor();
  expect(sandbox.requests(send)).toHaveLength(0);
  await approve();
  await approve();
  await first;
  expect(sandbox.requests(send)).toHaveLength(1);

  // Waits until the navigation back to the home screen has ended, because it would undo a reload.
  await expect(page.getByTestId('total')).toBeVisible();
  await expect.poll(() => page.evaluate(() => history.state?.depth ?? 0)).toBe(0);

  // A request that arrives while the wallet is closed waits until the wallet is open and ready.
  sandbox.slow('/orvane/accounts/1/v1/networks', 3_000);
  await page.reload();
  const later = ask('personal_sign', ['0x486f6c61', account]);
  await page.getByTestId('input-keyboard-1').waitFor();
  await page.keyboard.type('123456');
  await page.getByRole('tab', { name: 'Orvane' }).click();
  await expect(page.getByTestId('message-to-sign')).toHaveText('Hola');
  await approve();
  expect(await later).toBe(await signature);
  // Answered requests are deleted, because each start of the wallet would load all of them.
  const readStorage = async () => JSON.stringify(await page.context().storageState({ indexedDB: true }));
  await expect.poll(readStorage).not.toContain('0x486f6c61');

  await page.getByTestId('go-to-connected-dapps-button').click();
  await page.getByRole('button', { name: 'Disconnect swaps.example' }).click();
  await page.getByTestId('disconnect-dapp-button').click();
  await expect.poll(() => dapp.session.getAll()).toEqual([]);
});

test('a site whose connection the customer refuses can send no more requests for one', async ({ page }) => {
  const { dapp, uri, connected } = await requestConnection(page, 'https://swaps.example');
  const refusal = connected.catch(({ message }) => message);
  await openSiteLink(page, 'argentina@zelto.test', uri);
  await page.getByTestId('cancel-pairing-button').click();
  expect(await refusal).toBe('User rejected methods.');
  await expect.poll(() => dapp.core.pairing.getPairings()).toEqual([]);
});

test("answering a site's request leads back to the form beneath, and going back without an answer refuses the request", async ({
  page,
}) => {
  const { account, ask } = await connectDapp(page, 'argentina@zelto.test');
  await openTransfer(page, account);
  const amount = page.getByTestId('send-amount');
  await amount.fill('0,1');

  const signature = ask('personal_sign', ['0x486f6c61', account]);
  await page.getByTestId('approve-pairing-button').click();
  expect(await signature).toMatch(/^0x/);
  await expect(amount).toBeVisible();

  const transaction = { from: account, to: account, value: '0x1' };
  // The site gets no answer if the customer doesn't change the network.
  const answers: unknown[] = [];
  const storeAnswer = (answer: unknown) => void answers.push(answer);
  ask('eth_sendTransaction', [transaction], 'eip155:137').then(storeAnswer, storeAnswer);
  await page.getByText('Change network').first().waitFor();
  await page.getByTestId('cancel-pairing-button').click();
  await expect(amount).toBeVisible();
  ask('eth_sendTransaction', [transaction], 'eip155:250').then(storeAnswer, storeAnswer);
  await page.getByText("Orvane doesn't have this network").waitFor();
  await page.getByTestId('cancel-pairing-button').click();
  await expect(amount).toBeVisible();

  const rejection = ask('personal_sign', ['0x486f6c61', account]).catch(({ message }) => message);
  await page.getByTestId('message-to-sign').waitFor();
  await page.goBack();
  expect(await rejection).toBe('User rejected methods.');
  expect(answers).toEqual([]);
  await expect(amount).toHaveValue('0,1');

  // The form was filled in for Ethereum and still uses it, although the site has changed the wallet's
  // network.
  const sent = ask('eth_sendTransaction', [transaction], 'eip155:137');
  await page.getByText('Change network').first().waitFor();
  await page.getByTestId('approve-pairing-button').click();
  await page.getByTestId('dapp-amount').waitFor();
  await page.getByTestId('approve-pairing-button').click();
  expect(await sent).toMatch(/^0x/);
  await page.getByTestId('continue-trx-button').click();
  await expect(page.getByRole('dialog').getByText('Ethereum', { exact: true })).toBeVisible();
});

test("a customer who leaves a site's transaction while it is being sent is told how it ended", async ({
  page,
  sandbox,
}) => {
  const { account, ask } = await connectDapp(page, 'argentina@zelto.test');
  const ends = [
    { status: undefined, told: 'The transaction that you approved is on its way' },
    { status: 400, told: "The network didn't accept the transaction" },
  ];
  for (const { status, told } of ends) {
    const ended = ask('eth_sendTransaction', [{ from: account, to: account, value: '0x1' }]).catch(() => '');
    await page.getByTestId('dapp-amount').waitFor();
    const waiting = sandbox.hold(send, { status });
    await page.getByTestId('approve-pairing-button').click();
    await waiting.arrived;
    await page.goBack();
    await expect(page.getByTestId('dapp-amount')).toBeHidden();
    waiting.release();
    await ended;
    await expect(page.getByText(told)).toBeVisible();
  }
});

test("after a site's transaction, an open transfer waits for the new balance and keeps the typed amount", async ({
  page,
  sandbox,
}) => {
  const { account, ask } = await connectDapp(page, 'argentina@zelto.test');
  await openTransfer(page, account);
  const amount = page.getByTestId('send-amount');
  await amount.fill('0,1');

  const sent = ask('eth_sendTransaction', [{ from: account, to: account, value: '0x1' }]);
  await page.getByTestId('dapp-amount').waitFor();
  sandbox.fault('/orvane/api/balances/*', { status: 400, times: 'always' });
  await page.getByTestId('approve-pairing-button').click();
  await sent;
  const retry = page.getByRole('button', { name: /try again/i }).filter({ visible: true });
  await retry.waitFor();
  await expect(amount).toBeHidden();
  sandbox.clearFaults();
  await retry.click();
  await expect(amount).toHaveValue('0,1');
  await expect(page.getByTestId('continue-trx-button')).toBeEnabled();
});

test("an open form keeps its amount and its network when a site changes the wallet's network", async ({
  page,
}) => {
  const { account, ask } = await connectDapp(page, 'argentina@zelto.test');
  const control = (id: string) => page.getByTestId(id).filter({ visible: true }).last();
  const payOnPolygon = async () => {
    const sent = ask('eth_sendTransaction', [{ from: account, to: account, value: '0x1' }], 'eip155:137');
    await page.getByText('Change network').first().waitFor();
    await page.getByTestId('approve-pairing-button').click();
    await page.getByTestId('dapp-amount').waitFor();
    await page.getByTestId('approve-pairing-button').click();
    expect(await sent).toMatch(/^0x/);
  };
  await page.getByRole('button', { name: 'Deposit', exact: true }).click();
  await page.getByRole('button', { name: /^Buy crypto/ }).click();
  await control('cash-in-fiat-amount').fill('50000');
  await payOnPolygon();
  await control('cash-in-fiat-continue').click();
  await expect(page.getByText(/^1\sETH = /)).toBeVisible();
  await page.goBack();
  await page.getByTestId('back-id-onpress').filter({ visible: true }).last().click();

  await page.getByRole('button', { name: 'Swap', exact: true }).click();
  await chooseSwapToken(page, 'from', 'LINK');
  await control('swap-amount').pressSequentially('0,5');
  await payOnPolygon();
  await expect(control('swap-allow-token')).toHaveText('Allow use of LINK');
  await expect(control('swap-amount')).toHaveValue('0,5');
  // A network that the customer chooses in the form applies to the form.
  await control('network-selector').click();
  await page.getByRole('radio', { name: 'Polygon' }).click();
  await expect(control('swap-from')).toContainText('MATIC');
});

test('a request that two tabs show is carried out once', async ({ page, context, sandbox }) => {
  const { account, ask } = await connectDapp(page, 'argentina@zelto.test');
  await expect(page.getByTestId('total')).toBeVisible();
  const other = await context.newPage();
  await other.goto('/bottombar/products/orvane');
  await other.getByTestId('input-keyboard-1').waitFor();
  await other.keyboard.type('123456');
  await expect(other.getByTestId('total')).toBeVisible();
  const sent = ask('eth_sendTransaction', [{ from: account, to: account, value: '0x1' }]);
  for (const tab of [page, other]) await tab.getByTestId('dapp-amount').waitFor();
  for (const tab of [page, other]) {
    await tab.bringToFront();
    await tab.getByTestId('approve-pairing-button').click();
    await expect(tab.getByTestId('total')).toBeVisible();
  }
  expect(await sent).toMatch(/^0x[\da-f]{64}$/);
  expect(sandbox.requests(send)).toHaveLength(1);
});

test("a transaction isn't sent after its site has disconnected", async ({ page, sandbox }) => {
  const { dapp, topic, account, ask } = await connectDapp(page, 'argentina@zelto.test');
  const request = ask('eth_sendTransaction', [{ from: account, to: account, value: '0x1' }]);
  request.catch(() => undefined);
  const approve = page.getByTestId('approve-pairing-button').last();
  await expect(page.getByTestId('dapp-amount')).toBeVisible();
  await expect(approve).toBeEnabled();
  await dapp.disconnect({ topic, reason: { code: 6000, message: 'User disconnected.' } });
  await approve.click();
  await page.getByTestId('confirm-error').waitFor();
  expect(sandbox.requests(send)).toHaveLength(0);
});

test("a hostile site can't hide what it asks for, nor keep the customer from the wallet's home screen", async ({
  page,
}) => {
  const { account, ask } = await connectDapp(page, 'argentina@zelto.test');
  const sendRequest = (method: string, params: unknown[]) =>
    ask(method, params).then(
      () => 'signed',
      ({ message }) => message,
    );
  const cancel = async (asked: Promise<string>) => {
    await page.getByTestId('cancel-pairing-button').last().click();
    expect(await asked).toBe('User rejected methods.');
  };
  const [thief, dai] = [createNamedAddress('a thief'), createNamedAddress('1:DAI')];
  const word = (hex: string) => hex.replace('0x', '').toUpperCase().padStart(64, '0');
  const call = (data: string, more = {}) =>
    sendRequest('eth_sendTransaction', [{ from: account, to: dai, data, ...more }]);
  const amount = page.getByTestId('dapp-amount');
  const unexplained = page.getByText("We can't tell what this request does");

  // An invisible character could make the address look like another one, and the end of the message is
  // visible only after scrolling.
  const text = `Log in to zelto\u202E.example${'\n.'.repeat(60)}\nand give everything away`;
  const message = sendRequest('personal_sign', [`0x${Buffer.from(text).toString('hex')}`, account]);
  await expect(page.getByTestId('message-to-sign')).toContainText('zelto[U+202E].example');
  await page.getByTestId('more-below').click();
  await page.mouse.move(195, 300);
  await page.mouse.wheel(0, 10_000);
  await expect(page.getByTestId('more-below')).toBeHidden();
  await cancel(message);

  const transfer = call(`0xA9059CBB${word(thief)}${word((100n * 10n ** 18n).toString(16))}`, {
    value: '0x0',
  });
  await expect(amount).toHaveText('100 DAI');
  await expect(page.getByText(thief)).toBeVisible();
  await cancel(transfer);

  const limit = call(`0x095EA7B3${word(thief)}${'F'.repeat(64)}`, { value: '0x1' });
  await expect(amount).toHaveText('∞ DAI');
  await expect(page.getByText(/^Request to spend all your tokens/)).toBeVisible();
  await expect(page.getByText(/^0.0{17}1\sETH$/)).toBeVisible();
  await expect(page.getByText(dai)).toBeVisible();
  await expect(unexplained).toBeVisible();
  await cancel(limit);

  const unknownCall = call('0xdeadbeef');
  await expect(unexplained).toBeVisible();
  await expect(amount).toBeHidden();
  await cancel(unknownCall);

  // `You pay` isn't in the declared types, so it isn't part of the message that is signed.
  const permit = {
    domain: { name: 'Dai', chainId: 1, verifyingContract: dai },
    types: {
      Permit: [
        { name: 'spender', type: 'address' },
        { name: 'value', type: 'uint256' },
      ],
    },
    primaryType: 'Permit',
    message: { 'You pay': 'nothing', spender: thief, value: '0xff' },
  };
  const permission = sendRequest('eth_signTypedData_v4', [account, JSON.stringify(permit)]);
  await expect(page.getByText('255', { exact: true })).toBeVisible();
  await expect(page.getByText('You Pay')).toBeHidden();
  await expect(unexplained).toBeInViewport();
  await cancel(permission);

  // Requests for another account or another network are refused without asking the customer.
  const elsewhere = { ...permit, domain: { ...permit.domain, chainId: 137 } };
  const refused = [
    sendRequest('personal_sign', ['0x486f6c61', thief]),
    sendRequest('eth_signTypedData_v4', [account, elsewhere]),
    sendRequest('eth_sendTransaction', [{ from: thief, to: account, value: '0x1' }]),
  ];
  expect(await Promise.all(refused)).toEqual(['Invalid method.', 'Invalid method.', 'Invalid method.']);

  // Seven requests at once, each repeated after its refusal, would keep the customer from the home screen.
  const insist = async (): Promise<string> => {
    const outcome = await sendRequest('personal_sign', ['0x486f6c61', account]);
    return outcome === 'User rejected methods.' ? insist() : outcome;
  };
  const flood = Array.from({ length: 7 }, insist);
  await Promise.race(flood);
  await expect(async () => {
    const next = page.getByTestId('cancel-pairing-button').filter({ visible: true }).last();
    await next.click({ timeout: 1_000 }).catch(() => undefined);
    await expect(page.getByTestId('total')).toBeVisible({ timeout: 500 });
  }).toPass();
  expect(new Set(await Promise.all(flood))).toEqual(new Set(['Invalid method.']));
});

test("invalid NFTs from strangers and a back end in maintenance don't keep the customer out of the wallet", async ({
  page,
  sandbox,
}) => {
  const collections = '/orvane/explorer/1/api/v3/nft-collections';
  sandbox.failNext(collections, 200, { detail: 'Maintenance' }, { times: 'always' });
  await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
  await expect(page.getByTestId('total')).toBeVisible();
  await page.getByRole('tab', { name: 'NFTs' }).click();
  const retry = page.getByRole('button', { name: 'Try again' });
  await retry.waitFor();
  sandbox.clearFaults();
  sandbox.failNext(collections, 200, {
    result: [{ contract_address: createNamedAddress('art'), name: 'Free money' }, null, { image_url: 5 }],
    cursor: null,
  });
  await retry.click();
  await expect(page.getByText('Free money').last()).toBeVisible();
});
