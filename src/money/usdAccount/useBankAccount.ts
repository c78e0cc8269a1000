import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { loadBankAccount, validateAndNavigateBankAccount } from './bankAccountEntry';
import { NOT_HERE_KEY } from './usdAccountModel';
import { getBankAccountInfo } from './usdAccountRequests';

async function getAccountDetails() {
  const answer = await loadBankAccount();
  return answer.ok ? answer.data : null;
}

/** The offer; null when it couldn't be loaded. Where there is none, trying again won't help, and the customer is told. */
async function getDataUsdInit() {
  const answer = await getBankAccountInfo();
  if (answer.ok) return answer.data;
  if (answer.error === NOT_HERE_KEY) showToast(i18n.t(NOT_HERE_KEY));
  return null;
}

/** The customer's account in dollars: the offer, what there is of it, and the screen that it leads to. */
export const useBankAccount = () => ({
  getDataUsdInit,
  getAccountDetails,
  isNotBankAccount: getAccountDetails,
  validateAndNavigateBankAccount,
});
