import { getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { pendingTermsSelector } from '@/money/terms/useTerms';
import { store } from '@/store/store';
import { press } from '@/testing/customer';
import { renderRoute } from '@/testing/renderRoute';
import { getAcceptedTerms } from '../../../../../sandbox/services/main/terms';

const sandbox = testSandbox();

test.each([
  { what: 'the preselected coin', choose: async () => undefined, currency: 'ZQD' },
  {
    what: 'another coin',
    async choose() {
      await press('dropdown-cash-in-methods-change-deposit-currency');
      await press('select-currency-USDC');
    },
    currency: 'USDC',
  },
])('deposits are converted into $what if the customer accepts with it', async ({ choose, currency }) => {
  const { customer, world } = sandbox.control;
  const argentine = customer('argentina@zelto.test');
  const code = 'ar_wallet_fiat_conversion';
  getAcceptedTerms(argentine, world).set(code, false);
  await sandbox.signIn(argentine.email);
  await store.dispatch(getTermsAndConditions());
  const tyc = pendingTermsSelector(code)(store.getState());
  if (!tyc) throw new Error('The terms are not pending');

  await renderRoute({ name: 'AutomaticConversion', params: { tyc } });
  await choose();
  await press('I agree to the Terms and Conditions');
  await press('Got it');
  expect(argentine.account.deposit_currency).toBe(currency);
});
