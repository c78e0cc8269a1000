import { expect, test } from '../fixtures.ts';
import { rows } from './allRows.ts';

for (const row of rows) {
  const { result, success } = row;
  if (!result || !success) continue;
  test(`${row.name}: shows success although the connection fails after the press`, async ({
    page,
    sandbox,
  }) => {
    const fetched = page.waitForResponse(`**/${result}-*.js`);
    await row.open(page, sandbox);
    await row.ready(page).waitFor();
    await fetched;
    await page.route('**/_expo/**', (route) => route.abort());
    sandbox.fault('*', { method: 'GET', status: 503, body: {}, times: 'always' });
    await row.send(page, sandbox);
    await expect(success(page).first()).toBeVisible();
    // After the payment, the application reloads its data, which fails too. An error message about that would
    // look as if the payment had failed.
    const error = page.getByText('There was an error').waitFor({ timeout: 3_000 });
    await expect(error, 'tells of no error').rejects.toThrow();
  });
}
