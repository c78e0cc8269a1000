import { loadBankAccount, validateAndNavigateBankAccount } from './bankAccountEntry';
import { getBankAccountInfo } from './usdAccountRequests';

async function getAccountDetails() {
  const answer = await loadBankAccount();
  return answer.ok ? answer.data : null;
}

/** The offer; null when it couldn't be loaded. */
async function getDataUsdInit() {
  const answer = await getBankAccountInfo();
  return answer.ok ? answer.data : null;
}

/** The customer's account in dollars: the offer, what there is of it, and the screen that it leads to. */
export const useBankAccount = () => ({
  getDataUsdInit,
  getAccountDetails,
  isNotBankAccount: getAccountDetails,
  validateAndNavigateBankAccount,
});
