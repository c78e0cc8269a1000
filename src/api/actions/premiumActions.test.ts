import { store } from '@/store/store';
import { testSandbox } from '../testing/testSandbox';
import { getAccountData } from './accountActions';
import { quessaData } from './premiumActions';

const sandbox = testSandbox();
const MAIL = 'argentina@zelto.test';

test.each([
  ['the terms for a customer of the programme', true, undefined, 'global_quessa_onboarding_tyc'],
  ['undefined for any other customer', false, undefined, undefined],
  ['undefined for a customer of the programme while the exchange is down', true, 503, undefined],
])('loads the terms of the premium programme: %s', async (_who, isPremium, failure, code) => {
  await sandbox.signIn(MAIL);
  sandbox.control.customer(MAIL).account.is_otc_account = isPremium;
  await store.dispatch(getAccountData(true));
  if (failure) sandbox.control.failNext('/main/api/v3/tycs/summary/', failure);
  expect((await store.dispatch(quessaData()))?.code).toBe(code);
});
