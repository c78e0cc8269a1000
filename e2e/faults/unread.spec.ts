import { expect, test } from '../fixtures.ts';
import { features } from './allScreens.ts';
import { createReader, type Outage, outages } from './reading.ts';

// Each breaks some thirty readings one after the other: a second try would find the same.
test.describe.configure({ retries: 0 });

for (const [feature, screens] of Object.entries(features)) {
  const customers = Object.groupBy(screens, ({ customer }) => customer);
  for (const [customer, own = []] of Object.entries(customers)) {
    for (const outage of Object.keys(outages) as Outage[]) {
      test(`${feature} for ${customer}, unread: ${outage}`, async ({ page, sandbox }) => {
        test.setTimeout(3 * 3_600_000);
        const { readAll, complaints } = createReader(page, sandbox);
        const all = await readAll(own);
        for (const reading of new Set(all.flatMap(({ readings }) => readings))) {
          const needs = all.filter(({ readings }) => readings.includes(reading));
          const found = await complaints(reading, outage, needs);
          expect.soft(found, `without ${reading}`).toEqual([]);
        }
      });
    }
  }
}
