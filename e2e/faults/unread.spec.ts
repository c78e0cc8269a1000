import { customerSeeds } from '../../sandbox/world/customers.ts';
import { expect, test } from '../fixtures.ts';
import { features } from './allScreens.ts';
import { createReader, differences, type Outage, outages, titleOf } from './reading.ts';

// Each test breaks some thirty readings one after the other, in every way. A retry would only find the same.
test.describe.configure({ retries: 0 });

for (const [feature, screens] of Object.entries(features)) {
  const customers = Object.groupBy(screens, ({ customer }) => customer);
  for (const [customer, own = []] of Object.entries(customers)) {
    const { country = 'AR' } = customerSeeds.find(({ email }) => email === `${customer}@zelto.test`) ?? {};
    test.describe(() => {
      // Until the account is loaded, numbers are written as in the device's country.
      test.use({ locale: `en-${country}` });
      test(`${feature} for ${customer}, unread: screens say what is missing, and recover`, async ({
        page,
        sandbox,
      }) => {
        test.setTimeout(3 * 3_600_000);
        const { readAll, whoNeeds, complaints } = createReader(page, sandbox);
        for (const [reading, needs] of await whoNeeds(await readAll(own)))
          for (const outage of Object.keys(outages) as Outage[])
            expect
              .soft(await complaints(reading, outage, needs), `${outage} instead of ${reading}`)
              .toEqual([]);
      });

      test(`${feature} for ${customer}: screens look the same with figures as texts`, async ({
        page,
        sandbox,
      }) => {
        test.setTimeout(1_800_000);
        const { readAll } = createReader(page, sandbox);
        const inNumbers = await readAll(own);
        sandbox.writeFiguresAsTexts();
        for (const [index, { screen, whole }] of (await readAll(own)).entries())
          expect.soft(differences(inNumbers[index]?.whole, whole), titleOf(screen)).toEqual([]);
      });
    });
  }
}
