import { features } from './faults/allScreens.ts';
import { createOutageTester, type Outage, titleOf } from './faults/outageTester.ts';
import { expect, test } from './fixtures.ts';

/**
 * `npm run faults` lets every request for data fail on every screen. This test covers only the failures that
 * would drive customers away.
 */
const cases: [screen: string, reading: string, outage: Outage][] = [
  ['SendCrypto (argentina)', 'GET /main/api/v3/balance/', 'a 503'],
  ['Swap (argentina)', 'GET /main/api/v3/balance/', 'silence'],
  ['Buy (uruguay)', 'GET /main/api/v3/accounts/me/', 'a 503'],
  ['BuyCryptoConfirm balance BTC 20000 (argentina)', 'GET /main/api/v3/transactions/gateways/', 'a 503'],
  ['CashOutAccountBankTransfer bank-transfer (argentina)', 'GET /main/api/v3/bankaccounts/', 'a 503'],
  ['MenuCard (tarjeta)', 'GET /card-ar/api/v1/dashboard/zelto-card-user-info/', 'a 503'],
  ['Defi (defi)', 'GET /defi/api/v1/investments', 'a 503'],
  ['ZeltoTradeBalances (trader)', 'GET /trade/balance/', 'a 503'],
  ['Feed (argentina)', 'POST /lens/v1', 'silence'],
  ['wallet (argentina)', 'GET /orvane/accounts/1/v1/accounts', 'a 503'],
];

const screens = Object.values(features).flat();

for (const [title, reading, outage] of cases) {
  test(`${title}: shows nothing false while ${reading} gets ${outage}, and recovers`, async ({
    page,
    sandbox,
  }) => {
    const { readAll, findProblems } = createOutageTester(page, sandbox);
    const completeScreens = await readAll(screens.filter((screen) => titleOf(screen) === title));
    expect(completeScreens.flatMap(({ readRequests }) => readRequests)).toContain(reading);
    expect(await findProblems(reading, outage, completeScreens)).toEqual([]);
  });
}
