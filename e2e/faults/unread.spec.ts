import { customerSeeds } from '../../sandbox/world/customers.ts';
import { expect, test } from '../fixtures.ts';
import { features } from './allScreens.ts';
import { createOutageTester, differences, type Outage, outages, titleOf } from './outageTester.ts';

// In each test, some thirty requests for data fail one after the other, in every way. Repeating a failed test
// would only find the same problems.
test.describe.configure({ retries: 0 });

for (const [feature, screens] of Object.entries(features)) {
  const customers = Object.groupBy(screens, ({ customer }) => customer);
  for (const [customer, own = []] of Object.entries(customers)) {
    const { country = 'AR' } = customerSeeds.find(({ email }) => email === `${customer}@zelto.test`) ?? {};
    test.describe(() => {
      // Until the account is loaded, numbers are written as in the device's country.
      test.use({ locale: `en-${country}` });
      test(`${feature} for ${customer}, unread: screens say that data is missing, and show it once it can be loaded`, async ({
        page,
        sandbox,
      }) => {
        test.setTimeout(3 * 3_600_000);
        const { readAll, findScreensByRequest, findProblems } = createOutageTester(page, sandbox);
        for (const [reading, needs] of await findScreensByRequest(await readAll(own)))
          for (const outage of Object.keys(outages) as Outage[])
            expect
              .soft(await findProblems(reading, outage, needs), `${outage} instead of ${reading}`)
              .toEqual([]);
      });

      test(`${feature} for ${customer}: screens look the same when the back ends send figures as texts`, async ({
        page,
        sandbox,
      }) => {
        test.setTimeout(1_800_000);
        const { readAll } = createOutageTester(page, sandbox);
        const inNumbers = await readAll(own);
        sandbox.writeFiguresAsTexts();
        for (const [index, { screen, whole }] of (await readAll(own)).entries())
          expect.soft(differences(inNumbers[index]?.whole, whole), titleOf(screen)).toEqual([]);
      });
    });
  }
}
