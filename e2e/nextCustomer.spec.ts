import { connectDapp } from './dapp';
import { expect, test } from './fixtures';
import { logIn, logOut } from './signIn';

test('logging out disconnects all sites and removes all that identifies the customer from the device', async ({
  page,
  context,
  sandbox,
}) => {
  const { email, uuid } = sandbox.customer('argentina@zelto.test');
  const { dapp, account, ask } = await connectDapp(page, email);
  const ofTheFirst = new RegExp([email, uuid, account].join('|'), 'i');
  const readStorage = async () => JSON.stringify(await context.storageState({ indexedDB: true }));
  expect(await readStorage()).toMatch(ofTheFirst);

  await logOut(page);
  await page.getByTestId('btn-login').waitFor();
  await expect.poll(() => dapp.session.getAll()).toEqual([]);
  await expect(ask('personal_sign', ['0x486f6c61', account])).rejects.toThrow();

  await logIn(page, 'brasil@zelto.test');
  await page.getByRole('tab', { name: 'Orvane' }).click();
  await page.getByTestId('go-to-connected-dapps-button').click();
  // Waits until the client that connects sites has started for the second customer.
  await expect.poll(readStorage).toContain('wc@2');
  await expect(page.getByText('swaps.example')).toHaveCount(0);
  expect(await readStorage()).not.toMatch(ofTheFirst);
});
