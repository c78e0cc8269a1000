import { expect, test } from './fixtures';

test('a login is approved by push, and a push that is tapped leads on', async ({ page, sandbox }) => {
  await page.goto('/');
  await page.getByTestId('btn-login').click();
  await page.getByTestId('input-email').last().fill('methods@zelto.test');
  await page.getByTestId('input-password').last().fill('Zelto1234');
  await page.getByRole('button', { name: 'Log in' }).last().click();
  await page.getByText(/push/i).first().click();
  await expect(page.getByText('Protect your account with a PIN')).toBeVisible();

  sandbox.clearRequests();
  const link = 'zelto://cryptodetail/BTC';
  sandbox.push('methods@zelto.test', { title: 'Bitcoin is moving', data: { token: '123456', link } });
  await page.getByText('Bitcoin is moving').click();
  const told = () =>
    sandbox
      .requests('/analytics/track/')
      .map(({ body }) => JSON.stringify(body))
      .filter((event) => event.includes('push_notification'));
  await expect.poll(told).toHaveLength(2);
  expect(told().every((event) => event.includes(link) && !event.includes('123456'))).toBe(true);
});
