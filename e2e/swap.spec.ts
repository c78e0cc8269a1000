import type { Page } from '@playwright/test';
import { connectSite } from './dapp';
import { expect, test } from './fixtures';
import { signIn } from './signIn';

const WALLET = '/bottombar/products/orvane';
const seen = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true }).last();
const button = (page: Page, name: string) =>
  page.getByRole('button', { name }).filter({ visible: true }).first();

test('a token is swapped once it is allowed, for the price that was shown', async ({ page, sandbox }) => {
  await signIn(page, 'argentina@zelto.test', WALLET);
  await button(page, 'Swap').click();
  await seen(page, 'swap-from').click();
  await seen(page, 'swap-token-LINK').click();
  await seen(page, 'swap-to').click();
  await seen(page, 'swap-token-USDC').click();
  await seen(page, 'swap-amount').fill('2,5');
  await seen(page, 'swap-allow-token').click();
  await seen(page, 'allowance-continue').click();
  await expect.poll(() => sandbox.requests('*/v1/signAndSend').length).toBe(1);
  sandbox.advance({ minutes: 1 });

  await seen(page, 'swap-button').click();
  await expect(seen(page, 'swap-received')).not.toHaveText('0.00');
  const received = (await seen(page, 'swap-received').textContent()) ?? '';
  await seen(page, 'swap-button').click();
  await seen(page, 'swap-see-detail').click();
  await expect(page.getByText(`${received} USDC`)).toBeVisible();
  expect(sandbox.requests('*/v1/swap/order').map(({ body }) => body)).toEqual([
    expect.objectContaining({ amount: '2500000000000000000', usePermit: false }),
  ]);
});

test("all of the network's own coin but its fees is swapped by way of its token", async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test', WALLET);
  await button(page, 'Swap').click();
  await seen(page, 'swap-from').click();
  await seen(page, 'swap-token-LINK').click();
  await seen(page, 'swap-use-max').click();
  await expect(seen(page, 'swap-amount')).toHaveValue('3,5');
  await seen(page, 'swap-from').click();
  await seen(page, 'swap-token-ETH').click();
  await expect(seen(page, 'swap-amount')).toHaveValue('');
  await seen(page, 'swap-use-max').click();
  await seen(page, 'swap-to').click();
  await seen(page, 'swap-token-UNI').click();
  await button(page, 'Preview swap').click();
  await button(page, 'Review swap').click();
  await seen(page, 'native-swap-confirm').dblclick();
  await expect(page.getByText('Swapping tokens...')).toBeVisible();
  sandbox.advance({ minutes: 1 });

  await seen(page, 'allowance-continue').click();
  await expect.poll(() => sandbox.requests('*/v1/signAndSend').length).toBe(1);
  sandbox.advance({ minutes: 1 });
  await button(page, 'Preview swap').click();
  await button(page, 'Confirm swap').click();
  await seen(page, 'swap-see-detail').waitFor();
  const amounts = ['classic', 'order'].map((kind) =>
    sandbox.requests(`*/v1/swap/${kind}`).map(({ body }) => (body as { amount: string }).amount),
  );
  expect(amounts[0]).toEqual([expect.stringMatching(/^12\d{7}0{10}$/)]);
  expect(amounts[1]).toEqual(amounts[0]);
});

test('collectibles and badges tell all about themselves', async ({ page }) => {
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
  await seen(page, 'poap-holders').scrollIntoViewIfNeeded();
  await seen(page, 'poap-holders').click();
  await expect(page.getByText(/^0x/).filter({ visible: true }).nth(4)).toBeVisible();
});

test("what was begun on one network isn't carried out on another", async ({ page, sandbox }) => {
  const { account, ask } = await connectSite(page, 'argentina@zelto.test');
  await button(page, 'Send').click();
  await seen(page, 'send-ETH').click();
  const transaction = { from: account, to: account, value: '0x1' };
  ask('eth_sendTransaction', [transaction], 'eip155:137').catch(() => undefined);
  await page.getByText('Change network').first().waitFor();
  await seen(page, 'approve-pairing-button').click();
  await seen(page, 'dapp-amount').waitFor();
  await page.goBack();
  await page.getByRole('searchbox').last().fill(account);
  await seen(page, 'destination-result').click();
  await seen(page, 'send-amount').fill('0.1');
  await expect(
    page.getByText('Verify that the asset you want to send is on the selected network'),
  ).toBeVisible();
  await expect(seen(page, 'continue-trx-button')).toBeDisabled();
  expect(
    sandbox.requests('*/v1/estimateGas').filter(({ body }) => (body as { value: string }).value === '0'),
  ).toEqual([]);
});
