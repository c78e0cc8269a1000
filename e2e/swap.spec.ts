import type { Page } from '@playwright/test';
import { connectDapp } from './dapp';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { chooseSwapToken, field, fillWalletSwap } from './steps';

const WALLET = '/bottombar/products/orvane';
const button = (page: Page, name: string) =>
  page.getByRole('button', { name }).filter({ visible: true }).first();

test('a token can be swapped after its approval, at the price that was shown', async ({ page, sandbox }) => {
  await signIn(page, 'argentina@zelto.test', WALLET);
  await button(page, 'Swap').click();
  await chooseSwapToken(page, 'from', 'LINK');
  await chooseSwapToken(page, 'to', 'USDC');
  await field(page, 'swap-amount').fill('2,5');
  await field(page, 'swap-allow-token').click();
  await field(page, 'allowance-continue').click();
  await expect.poll(() => sandbox.requests('*/v1/signAndSend').length).toBe(1);
  sandbox.advance({ minutes: 1 });

  await field(page, 'swap-button').click();
  await expect(field(page, 'swap-received')).not.toHaveText('0.00');
  const received = (await field(page, 'swap-received').textContent()) ?? '';
  const hold = sandbox.hold('*/v1/swap/order', { method: 'POST', processed: true });
  await field(page, 'swap-button').click();
  await hold.arrived;
  // The customer may be on another screen by now, for example after a push. The result is shown there too.
  await openScreen(page, 'Limits');
  hold.release();
  await expect(page.getByRole('alert').filter({ hasText: "You'll swap LINK for USDC" })).toBeVisible();
  await page.goBack();
  await field(page, 'swap-see-detail').click();
  await expect(page.getByText(`${received} USDC`)).toBeVisible();
  expect(sandbox.requests('*/v1/swap/order').map(({ body }) => body)).toEqual([
    expect.objectContaining({ amount: '2500000000000000000', usePermit: false }),
  ]);
});

test("swapping the maximum of a network's native coin leaves enough for fees and converts it into its wrapped token first", async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test', WALLET);
  await button(page, 'Swap').click();
  await chooseSwapToken(page, 'from', 'LINK');
  await field(page, 'swap-use-max').click();
  await expect(field(page, 'swap-amount')).toHaveValue('3,5');
  await chooseSwapToken(page, 'from', 'ETH');
  await expect(field(page, 'swap-amount')).toHaveValue('');
  await field(page, 'swap-use-max').click();
  await chooseSwapToken(page, 'to', 'UNI');
  await button(page, 'Preview swap').click();
  await button(page, 'Review swap').click();
  await field(page, 'native-swap-confirm').dblclick();
  await expect(page.getByText('Swapping tokens...')).toBeVisible();
  sandbox.advance({ minutes: 1 });

  await field(page, 'allowance-continue').click();
  await expect.poll(() => sandbox.requests('*/v1/signAndSend').length).toBe(1);
  sandbox.advance({ minutes: 1 });
  await button(page, 'Preview swap').click();
  await button(page, 'Confirm swap').click();
  await field(page, 'swap-see-detail').waitFor();
  const amounts = ['classic', 'order'].map((kind) =>
    sandbox.requests(`*/v1/swap/${kind}`).map(({ body }) => (body as { amount: string }).amount),
  );
  expect(amounts[0]).toEqual([expect.stringMatching(/^12\d{7}0{10}$/)]);
  expect(amounts[1]).toEqual(amounts[0]);
});

test('while a swap waits for its response, nothing else can be sent from the wallet, and the form keeps its amount', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test', WALLET);
  const swap = async () => {
    await fillWalletSwap(page);
    await button(page, 'Preview swap').click();
    await button(page, 'Confirm swap').click();
  };
  const hold = sandbox.hold('*/v1/swap/order');
  await swap();
  await hold.arrived;
  await page.goBack();
  await swap();
  await expect(page.getByText('An earlier payment is still on its way')).toBeVisible();
  await expect(field(page, 'swap-amount')).toHaveValue('15');
  hold.release();
  await expect.poll(() => sandbox.requests('*/v1/swap/order').map(({ status }) => status)).toEqual([200]);
});

test('NFTs and POAPs open screens with their details', async ({ page }) => {
  await signIn(page, 'argentina@zelto.test', WALLET);
  await page.getByRole('tab', { name: 'NFTs' }).click();
  await button(page, 'Pixel Neighbours').click();
  await button(page, 'Pixel Neighbours #1').click();
  await expect(page.getByText('Minted').filter({ visible: true }).first()).toBeVisible();
  await page.goBack();
  await page.goBack();
  await page.getByRole('radio', { name: 'POAPs' }).click();
  await button(page, 'Night of the Builders').click();
  await button(page, 'Who have this POAP').click();
  await field(page, 'poap-holders').scrollIntoViewIfNeeded();
  await field(page, 'poap-holders').click();
  await expect(page.getByText(/^0x/).filter({ visible: true }).nth(4)).toBeVisible();
});

test('a transfer stays on the network on which it was begun, even if a site changes the network meanwhile', async ({
  page,
}) => {
  const { account, ask } = await connectDapp(page, 'argentina@zelto.test');
  await button(page, 'Send').click();
  await field(page, 'send-ETH').click();
  const transaction = { from: account, to: account, value: '0x1' };
  ask('eth_sendTransaction', [transaction], 'eip155:137').catch(() => undefined);
  await page.getByText('Change network').first().waitFor();
  await field(page, 'approve-pairing-button').click();
  await field(page, 'dapp-amount').waitFor();
  await page.goBack();
  await page.getByRole('searchbox').last().fill(account);
  await field(page, 'destination-result').click();
  await field(page, 'send-amount').fill('0.1');
  await field(page, 'continue-trx-button').click();
  await expect(page.getByRole('dialog').getByText('Ethereum', { exact: true })).toBeVisible();
});
