/** @jest-environment node */

import { testServer } from './testing.ts';
import { getMidPrice, getPairRates } from './world/market.ts';

const sandbox = testServer();
const ana = 'argentina@zelto.test';
const alerts = '/vorrel/api/v1/price-alerts/';

test('a recurring alert reports each price rise on every channel until it is deleted', async () => {
  const call = await sandbox.caller.signedIn(ana);
  const body = {
    alert_currency: 'SOL',
    reference_currency: 'USD',
    recurrence: 'always',
    condition: 'above_variation',
    amount: '1',
    channels: ['push', 'mail'],
  };
  expect((await call(alerts, { body })).status).toBe(200);

  const { clock } = sandbox.control.world;
  const hasRisen = () => {
    const [now, yesterday] = [0, 24].map((hours) =>
      getMidPrice('SOL', 'USD', clock.age() - hours * 3_600_000),
    );
    return now?.div(yesterday ?? 1).gte(1.01) ?? false;
  };
  const told = (channel: 'push' | 'mail') =>
    sandbox.control.messages(ana, channel).filter(({ title }) => title.startsWith('SOL')).length;
  let rises = 0;
  let isUp = false;
  while (rises < 3) {
    sandbox.control.advance({ hours: 1 });
    if (hasRisen() && !isUp) rises += 1;
    isUp = hasRisen();
  }
  expect([told('push'), told('mail')]).toEqual([3, 3]);

  const again = await sandbox.caller.signedIn(ana);
  const [alert] = (await again(alerts)).body.data.SOL;
  expect(alert).toMatchObject({ condition: 'price_alerts:condition:above_variation', amount: '1' });
  await again(`${alerts}${alert.id}/`, { method: 'DELETE' });
  sandbox.control.advance({ days: 1 });
  expect((await again(alerts)).body.data).toEqual({});
});

/** Sets an alert for a price that Bitcoin reaches within a month. */
async function setPriceAlert(call: Awaited<ReturnType<typeof sandbox.caller.signedIn>>): Promise<void> {
  const price = getPairRates('BTC', 'USD', sandbox.control.world.clock.age()).buy;
  const body = {
    alert_currency: 'BTC',
    reference_currency: 'USD',
    recurrence: 'once',
    condition: 'price',
    amount: price.times(1.02).toFixed(2),
    channels: ['push'],
  };
  await call(alerts, { body });
}

test('an alert is sent although `advance` skips the days on which its price is reached', async () => {
  await setPriceAlert(await sandbox.caller.signedIn(ana));
  sandbox.control.advance({ days: 30 });
  expect(sandbox.control.messages(ana, 'push').map(({ title }) => title)).toEqual(['BTC activó tu alerta']);
});

test('reminders and alerts follow a change of the language', async () => {
  const call = await sandbox.caller.signedIn(ana);
  await setPriceAlert(call);
  const readReminder = async (language: string) => {
    const { body } = await call('/main/api/v3/reminders/', { headers: { 'QZ-Accept-Language': language } });
    return body[0].description;
  };
  expect(await readReminder('es-AR')).toMatch(/^Se puede depositar/);
  expect(await readReminder('en')).toMatch(/^You can add money/);
  sandbox.control.advance({ days: 30 });
  const [alert] = sandbox.control.messages(ana, 'push');
  expect(alert?.title).toBe('BTC has reached your alert');
  // Numbers are still written as in Argentina.
  expect(alert?.body).toMatch(/^It is at \d+\.\d{3},\d+ USD now\.$/);
});
