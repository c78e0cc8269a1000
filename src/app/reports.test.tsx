import { getAccountData } from '@/api/actions/accountActions';
import { loadBalancesTree } from '@/api/actions/balancesTreeActions';
import { endpoints } from '@/api/endpoints';
import { ApiFailure } from '@/api/request/answer';
import { FetchApi } from '@/api/request/FetchApi';
import { testSandbox } from '@/api/testing/testSandbox';
import type { KnownDestination } from '@/app/shared/navigation';
import { saveReferenceCurrency } from '@/money/balances/balancesRequests';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { store } from '@/store/store';
import { press } from '@/testing/customer';
import { alerts } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { loadPromotions } from '@/v3/modules/card/promotions/cardPromotions';
import { getReferralsData, sendNotification } from '@/v3/modules/referrals/referralsService';

const sandbox = testSandbox();
const { report } = jest.mocked(errorMonitoring);
beforeEach(() => report.mockClear());
/** Without the reports about updates, which don't exist in tests. */
const getReports = () => report.mock.calls.filter(([, tag]) => tag !== 'update');

test('failures of balances, referrals, card promotions and the reference currency are reported in any case', async () => {
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getAccountData(true));
  sandbox.control.fault('*', { times: 'always', loss: 'drop' });
  await store.dispatch(loadBalancesTree());
  await getReferralsData().catch(() => undefined);
  await sendNotification({ body: {} });
  await store.dispatch(loadPromotions());
  await saveReferenceCurrency({ currency: 'USD' });
  const lostConnection = new ApiFailure();
  expect(getReports()).toEqual([
    [lostConnection, 'Error al traer la lista de balances de la wallet'],
    [lostConnection, 'Error al recuperar los datos para la pantalla de referidos'],
    [lostConnection, 'Error al enviar la notificacion al referido'],
    [lostConnection, 'ERROR_CARD_HOME_PROMOTIONS'],
    [lostConnection, 'Error saving reference currency'],
  ]);
});

interface Screen {
  customer: string;
  route: KnownDestination;
  /** The path of the screen's data. */
  path: string;
  /** The request in the report. */
  request: string;
}

test.each<Screen>([
  { customer: 'brasil', route: { name: 'PixAccounts' }, path: '*/pix/keys/', request: 'GetPixKeys' },
  {
    customer: 'argentina',
    route: { name: 'SendCryptoAddress', params: { currency: 'ETH' } },
    path: '*/currency-networks/ETH/',
    request: 'a request about addresses or networks',
  },
  {
    customer: 'tarjeta',
    route: { name: 'ZeltoCardMovements' },
    path: '*/transactions/',
    request: 'GET_TRANSACTIONS_CARD',
  },
  {
    customer: 'trader',
    route: { name: 'ZeltoTradeTradePreferences' },
    path: '*/user/profile',
    request: endpoints.zeltoTradeUserProfile,
  },
])(
  '$route.name: a response with other fields is reported once, a lost connection never',
  async ({ customer, route, path, request }) => {
    await sandbox.signIn(`${customer}@zelto.test`);
    const fault = { method: 'GET', times: 'always' } as const;
    sandbox.control.fault(path, { ...fault, loss: 'drop' });
    await renderRoute(route);
    expect(getReports()).toEqual([]);

    sandbox.control.clearFaults();
    sandbox.control.failNext(path, 200, { renamed: ['secret'] }, fault);
    for (let retries = 0; retries < 2; retries += 1) await press(/^(Retry|Try again)$/);
    const error = new Error(`The response to ${request} lacks what the application needs`);
    expect(getReports()).toEqual([[error, 'response']]);
  },
);

// Comes last, because the application goes on to load balances, whose failure would be reported in the next test.
test('a mistake of ours in a payment is reported, and the customer reads the same as after a lost response', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const params = { gateway: 'mercadopago', email: 'ana@zelto.test', amount: '20199.5' };
  await renderRoute({ name: 'CashOutConfirm', params });
  const mistake = new TypeError("Cannot read properties of undefined (reading 'code')");
  const post = jest.spyOn(FetchApi.prototype, 'post').mockRejectedValue(mistake);
  await press('Confirm');
  expect(alerts).toEqual([expect.stringContaining("We didn't get an answer")]);
  expect(getReports()).toEqual([[mistake, 'request']]);
  post.mockRestore();
});
