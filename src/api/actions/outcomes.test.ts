import { waitFor } from '@testing-library/react-native';
import { translatesConstants } from '@/store/constants/translatesConstants';
import type { PlainAction } from '@/store/slice';
import { type AppThunk, store } from '@/store/store';
import { hasPendingRequests, testSandbox } from '../testing/testSandbox';
import { closeAccount, getAccountData, setAccountCountry } from './accountActions';
import { getBalances } from './balanceActions';
import { getBankAccounts } from './bankAccountActions';
import { getCEP } from './cepActions';
import { getHistoryPrices } from './chartPriceActions';
import { getCharts } from './chartsActions';
import { getContent, getContentPromotions } from './contentActions';
import { getCountries } from './countriesActions';
import { getCurrencies } from './currenciesActions';
import { createCvu } from './cvuActions';
import { getFeatures } from './featuresActions';
import { getAllGateways } from './gatewaysActions';
import { getLimits } from './limitsActions';
import { getPixAccountInfo, getPixQrInfo } from './opsActions';
import { getPairs } from './pairsActions';
import { getCustomPromotionsActive, processPromoCode, validatePromoCode } from './promotionActions';
import { getProvinces } from './provincesActions';
import { getPendingReview, setPendingReview } from './rateAppActions';
import { getRates } from './ratesActions';
import { getRatesCategories } from './ratesCategoriesActions';
import { getReminders } from './remindersActions';
import { setResponsibleEnable } from './taxActions';
import { getTermsAndConditions } from './termsAndConditionsActions';
import { getTransactions } from './transactionsActions';
import { getTranslates } from './translatesActions';
import { getAddress, getNetworkByCurrency } from './unused/addressActions';
import { getNetIncome } from './unused/netIncomeActions';
import { getNetworkFee } from './unused/networkFeeActions';
import { getPersonalActivity } from './unused/personalActivityActions';
import { promise } from './unused/promiseActions';
import { getPublicRates } from './unused/ratesPublicActions';
import { getReferrals, getReferralsInfo } from './unused/referralsActions';
import { getUser } from './userActions';
import { getBanks, getZeltoBankAccounts } from './zeltoBankAccountActions';

const sandbox = testSandbox();

type Load = () => AppThunk<Promise<PlainAction | undefined>>;

const loads: Record<string, Load> = {
  getAccountData: () => getAccountData(true),
  setAccountCountry: () => setAccountCountry({ country: 'AR' }),
  closeAccount,
  getAddress: () => getAddress('BTC'),
  getNetworkByCurrency: () => getNetworkByCurrency('BTC'),
  getBalances,
  getBankAccounts,
  getCEP: () => getCEP('01310-100'),
  getHistoryPrices: () => getHistoryPrices('BTC'),
  getCharts,
  getContent: () => getContent('AR', 'community'),
  getContentPromotions,
  getCountries,
  getCurrencies: () => getCurrencies(true),
  createCvu,
  getFeatures,
  getAllGateways,
  getLimits,
  getNetIncome,
  getNetworkFee: () => getNetworkFee('?currency=BTC'),
  getPixAccountInfo: () => getPixAccountInfo('+5511987654321'),
  getPixQrInfo: () => getPixQrInfo('00020126330014br.gov.bcb.pix0111ana@pix.com'),
  getPairs: () => getPairs(true),
  getPersonalActivity,
  promise: () => promise({ currency_pair: 'BTC_ARS', alt_currency_pair: 'ZLT_ARS' }),
  validatePromoCode: () => validatePromoCode('ZELTO100'),
  processPromoCode: () => processPromoCode('ZELTO100'),
  getCustomPromotionsActive,
  getProvinces: () => getProvinces('AR'),
  getPendingReview,
  setPendingReview,
  getRates,
  getRatesCategories,
  getPublicRates,
  getReferrals,
  getReferralsInfo,
  getReminders,
  setResponsibleEnable: () => setResponsibleEnable({ registeredTaxPayer: false }),
  getTermsAndConditions,
  getTransactions: () => getTransactions({ limit: 10, offset: 0 }, true),
  getTranslates,
  getUser,
  getBanks: () => getBanks('AR'),
  getZeltoBankAccounts,
};

const FLAGS = [
  'isLoading',
  'isRefresh',
  'fetching',
  'loading',
  'createIsLoading',
  'loadingBanks',
  'networkIsLoading',
];

const busySlices = () =>
  Object.entries(store.getState()).flatMap(([name, slice]) =>
    FLAGS.filter((flag) => (slice as Record<string, unknown>)[flag] === true).map(
      (flag) => `${name}.${flag}`,
    ),
  );

describe.each(Object.entries(loads))('%s', (_name, load) => {
  beforeEach(async () => {
    store.dispatch({ type: translatesConstants.RESET_TRANSLATES });
    await sandbox.signIn('argentina@zelto.test');
    // The previous test may have caused more requests, for example for the new balances. They would get the
    // failure that this test prepares.
    await waitFor(() => expect(hasPendingRequests()).toBe(false));
  });

  test.each([
    {
      what: 'dispatches its success action after a response',
      arm: () => undefined,
      ending: /SUCCESS|SET_BANKS/,
    },
    {
      what: 'dispatches its failure action if it is refused',
      arm: () => sandbox.control.failNext('*', 400, { detail: 'No' }),
      ending: /FAILURE|BANKS_LOADING/,
    },
    {
      what: 'dispatches its failure action if there is no response',
      arm: () => sandbox.control.fault('*', { loss: 'drop' }),
      ending: /FAILURE|BANKS_LOADING/,
    },
    {
      what: 'dispatches its failure action if the session is refused',
      arm: () => sandbox.control.failNext('*', 401),
      ending: /FAILURE|BANKS_LOADING/,
    },
  ])('$what', async ({ arm, ending }) => {
    const before = busySlices();
    arm();
    const outcome = await store.dispatch(load());
    expect(outcome?.type).toMatch(ending);
    // Some loads start others, which may still be running.
    await waitFor(() => expect(before).toEqual(expect.arrayContaining(busySlices())));
  });
});

test('keeps the products if the response leaves out the sections', async () => {
  const products = [{ name: 'zelto-card', enabled: true }];
  sandbox.control.failNext('/api/v3/features/mobile/', 200, { data: { products } });
  await store.dispatch(getFeatures());
  expect(store.getState().features.features.data).toEqual({ products, sections: [] });
});
