import { testSandbox } from '@/api/testing/testSandbox';
import { press } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';
import { renderRoute } from '@/testing/renderRoute';
import { getAcceptedTerms } from '../../../../sandbox/services/main/terms';
import { getInvestor } from '../../../../sandbox/world/defi/investments';

const sandbox = testSandbox();

testRequests(sandbox, [
  {
    name: 'terms',
    open: async () => {
      const { customer, world } = sandbox.control;
      getAcceptedTerms(customer('argentina@zelto.test'), world).set('ar_wallet_defi_vad', false);
      await sandbox.signIn('argentina@zelto.test');
      await renderRoute({ name: 'Defi' });
    },
    send: () => press('Accept'),
    request: 'POST /api/v3/tycs/',
    result: 'defi-group-ETH',
    isRepeatable: true,
  },
]);

// Otherwise the investments earn something between two visits to a screen.
beforeEach(() => {
  const { customer: getCustomer, world } = sandbox.control;
  for (const investment of getInvestor(getCustomer('defi@zelto.test'), world).investments)
    investment.asset = { ...investment.asset, apy: '0' };
});

const customer = 'defi';
const investment = { crypto: 'STETH', protocol: 'LIDO' };

testScreens(sandbox, [
  { name: 'offer', open: { name: 'Defi' } },
  // The yields are calculated right after the first frame, which shows 0.
  { name: 'investments', open: { name: 'Defi' }, customer, extras: /^\$ 0,00 ARS$/ },
  { open: { name: 'DefiInvestmentsDetail', params: investment }, customer },
  { open: { name: 'DefiProvidersAndInvestmentsList', params: { id: 1 } }, customer },
  { open: { name: 'DefiProvidersForCurrency', params: { currency: 'ETH' } }, customer, extras: /^Deposit $/ },
  { open: { name: 'DefiMovementsList' }, customer },
  {
    name: 'deposit',
    open: { name: 'DefiCashinAndCashout', params: { ...investment, isCashin: true } },
    customer,
  },
  {
    name: 'withdrawal',
    open: { name: 'DefiCashinAndCashout', params: { ...investment, isCashin: false } },
    customer,
  },
]);
