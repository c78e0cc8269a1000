import type { Page } from '@playwright/test';
import encodeQR from 'qr';
import { findChain } from '../sandbox/world/chain/chains.ts';
import { sendTransaction } from '../sandbox/world/chain/send.ts';
import { getWallet, getWalletAddress } from '../sandbox/world/chain/wallets.ts';
import { connect, connectDapp } from './dapp';
import { expect, test } from './fixtures';
import { logIn, logOut, signIn, typePin } from './signIn';
import { simulatePhoneSleep } from './visibility';

const WALLET = '/bottombar/products/orvane';
const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true });
const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).last().click();

test("the history shows a transaction as pending until it is in a block, and an error if it can't be loaded", async ({
  page,
  sandbox,
}) => {
  const email = 'argentina@zelto.test';
  const order = {
    to: getWalletAddress('brasil@zelto.test'),
    value: 10n ** 17n,
    data: '0x',
    gasLimit: 21_000n,
  };
  sendTransaction(
    { ...order, gasPrice: 10n ** 11n },
    getWallet(sandbox.customer(email), sandbox.world),
    findChain('1'),
    sandbox.world,
  );
  // Sets the sandbox's clock back, so that the next block isn't mined before the wallet has opened.
  sandbox.advance({ minutes: -2 });
  sandbox.failNext('/orvane/explorer/1/api/v3/latest-block', 400);
  await signIn(page, email, WALLET);
  await openTab(page, 'History');
  await page.getByRole('button', { name: /try again/i }).click();

  await shown(page, 'Pending').click();
  await expect(shown(page, '0,1 ETH').last()).toBeVisible();
  await expect(page.getByRole('dialog').getByText(/^\d+,\d+\sGWEI$/)).toBeVisible();
  await page.keyboard.press('Escape');

  sandbox.advance({ minutes: 2, seconds: 10 });
  await expect(shown(page, 'Pending')).toHaveCount(0, { timeout: 15_000 });
  await expect(page.getByRole('button', { name: /^Sent .*0,1 ETH/ })).toBeVisible();
});

test('received coins are shown after a push, and after a night in the background', async ({
  page,
  sandbox,
}) => {
  const [email, other] = ['argentina@zelto.test', 'brasil@zelto.test'];
  const receive = () => {
    const order = {
      to: getWalletAddress(email),
      value: 10n ** 18n,
      data: '0x',
      gasLimit: 21_000n,
      gasPrice: 1n,
    };
    sendTransaction(
      order,
      getWallet(sandbox.customer(other), sandbox.world),
      findChain('137'),
      sandbox.world,
    );
    sandbox.advance({ minutes: 1 });
  };
  const coins = page.getByText(/^41\d,\d+\sMATIC$/).filter({ visible: true });
  await page.clock.install();
  await signIn(page, email, WALLET);
  await page.getByTestId('network-selector').click();
  await page.getByRole('radio', { name: 'Polygon' }).click();
  await expect(coins).toHaveText(/^412/);
  receive();
  sandbox.push(email, { title: 'Deposit received' });
  await expect(coins).toHaveText(/^413/);
  receive();
  await simulatePhoneSleep(page, 12 * 3_600_000);
  await typePin(page);
  await expect(coins).toHaveText(/^414/);
});

test("a page full of zero-value transfers from strangers doesn't hide the customer's own transfer", async ({
  page,
  sandbox,
}) => {
  const [me, other] = ['argentina@zelto.test', 'brasil@zelto.test'].map(getWalletAddress);
  const movement = { gasPrice: '1', timestamp: '1720008307', status: 'mined' };
  const bait = { ...movement, hash: '0x1', from: other, to: me, value: '0' };
  const own = { ...movement, hash: '0x2', from: me, to: other, value: '1000000000000000000' };
  const path = '/orvane/accounts/1/v1/transactions';
  sandbox.failNext(path, 200, Array(15).fill(bait));
  sandbox.failNext(path, 200, [bait, own], { times: 'always' });
  await signIn(page, 'argentina@zelto.test', WALLET);
  await openTab(page, 'History');
  await expect(page.getByRole('button', { name: /^Sent .*1 ETH/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Received/ })).toHaveCount(0);
});

test("links and pictures made by strangers are shown but can't run scripts", async ({ page, sandbox }) => {
  const opened: string[] = [];
  await page.exposeFunction('tellOpened', (address: string) => opened.push(address));
  await page.addInitScript(() => {
    window.open = (address) => {
      (globalThis as unknown as { tellOpened(address: string): void }).tellOpened(String(address));
      return null;
    };
  });
  await signIn(page, 'brasil@zelto.test', WALLET);
  // The first application of this category has a `javascript:` link instead of a page.
  await shown(page, 'Others').click();
  await shown(page, 'Name Desk').click();
  await shown(page, 'Vote Box').click();
  await expect.poll(() => opened).toEqual(['https://vote-box.example/']);

  await page.getByTestId('network-selector').click();
  await page.getByRole('radio', { name: 'Polygon' }).click();
  await openTab(page, 'NFTs');
  await shown(page, 'Claim 500 USDC').scrollIntoViewIfNeeded();
  await expect(page.locator('img[src$="trap.svg"]')).toBeVisible();
  expect(sandbox.requests('/orvane/pictures/trapped')).toHaveLength(0);
});

test("a search doesn't say that a token is missing before all tokens are loaded", async ({ page }) => {
  const further = Promise.withResolvers<void>();
  await page.route(/erc20.*offset=20/, (route) => further.promise.then(() => route.continue()));
  await signIn(page, 'brasil@zelto.test', WALLET);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await page.getByTestId('send-UNI').waitFor();
  await page.getByRole('searchbox').last().fill('RLC');
  await expect(page.getByTestId('send-UNI')).toBeHidden();
  await expect(page.getByText('No results found')).toBeHidden();
  further.resolve();
  await page.getByTestId('send-RLC').waitFor();
});

async function scan(page: Page, text: string) {
  await page.getByTestId('wallet-scan-button').filter({ visible: true }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('btn-camera-pick').click();
  await (await chooser).setFiles({
    name: 'code.gif',
    mimeType: 'image/gif',
    buffer: Buffer.from(encodeQR(text, 'gif', { scale: 6 })),
  });
}

test("if a scanned site can't be reached, its error page leads back to the wallet", async ({ page }) => {
  await page.routeWebSocket(/relay/, () => undefined);
  await signIn(page, 'argentina@zelto.test', WALLET);
  const key = '5'.repeat(64);
  await scan(page, `wc:${key}@2?relay-protocol=irn&symKey=${key}`);
  await page.getByTestId('confirm-error').click({ timeout: 20_000 });
  await expect(page.getByTestId('total')).toBeVisible();
});

test('a customer who has logged out and in again can connect sites again', async ({ page }) => {
  const email = 'argentina@zelto.test';
  await connectDapp(page, email);
  await logOut(page);
  await logIn(page, email);
  await openTab(page, 'Orvane');
  const { account, ask } = await connect(page, 'https://second.example', (link) => scan(page, link));
  const signature = ask('personal_sign', ['0x486f6c61', account]);
  await expect(page.getByTestId('message-to-sign')).toHaveText('Hola');
  await page.getByTestId('approve-pairing-button').last().click();
  expect(await signature).toMatch(/^0x/);
});

test('the result of claiming a scanned badge is shown as soon as the response arrives', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test', WALLET);
  const { arrived } = sandbox.hold('/orvane/accounts/1/v1/poaps/claim-hash');
  await scan(page, 'https://badges.example/claim/maraton');
  await arrived;
  await expect(shown(page, 'Please wait while we process the code')).toBeVisible();
  // The clock is paused, so no timer can bring the result, only the response. Drawing it may take a moment.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 100));
  sandbox.release();
  const isSuccessShown = async () => {
    await page.clock.runFor(50);
    return shown(page, "That's it! You claimed this POAP").isVisible();
  };
  await expect.poll(isSuccessShown).toBe(true);
});
