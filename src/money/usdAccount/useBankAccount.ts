import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { loadBankAccount, validateAndNavigateBankAccount } from './bankAccountEntry';
import { NOT_HERE_KEY } from './usdAccountModel';
import { getBankAccountInfo } from './usdAccountRequests';

async function getAccountDetails() {
  const response = await loadBankAccount();
  return response.ok ? response.data : null;
}

/**
 * Loads the offer; null if that fails. If the customer's country has no US dollar accounts, the customer is
 * told, because trying again won't help.
 */
async function getDataUsdInit() {
  const response = await getBankAccountInfo();
  if (response.ok) return response.data;
  if (response.error === NOT_HERE_KEY) showToast(i18n.t(NOT_HERE_KEY));
  return null;
}

/**
 * Returns the functions that load the offer and the customer's US dollar account, and the one that opens its
 * screen.
 */
export const useBankAccount = () => ({
  getDataUsdInit,
  getAccountDetails,
  isNotBankAccount: getAccountDetails,
  validateAndNavigateBankAccount,
});
