import { useSelector } from 'react-redux';
import { accountChange, updateStoredAccount } from '@/api/actions/accountActions';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { getBackendMessage } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { pushAlert } from '@/app/shared/pushAlert';
import { depositCurrencySelector } from '@/store/selectors';
import { store } from '@/store/store';

/**
 * Saves the currency into which the exchange converts the customer's deposits. The stored account changes
 * once the exchange has accepted it. Never rejects.
 */
export async function updateDepositCurrency({ currency }: { currency: string }) {
  const outcome = await change(accountChange, async () => {
    const api = await createApi('UPDATE_DEPOSIT_CURRENCY_REQUEST');
    return api.put(endpoints.depositCurrency, { deposit_currency: currency });
  });
  if (outcome.status === 'done') {
    store.dispatch(updateStoredAccount({ deposit_currency: currency }));
    return { status: 'success' as const, data: outcome.data.data, detail: '', code: '' };
  }
  // The bottom sheet has closed by now. Without a message, the customer would think that the change worked.
  if (outcome.status === 'refused' && !outcome.failure.isShown) pushAlert(outcome.reason);
  const detail = outcome.status === 'skipped' ? undefined : getBackendMessage(outcome.failure);
  return { status: 'error' as const, data: null, detail, code: '' };
}

export const useDepositCurrency = () => ({
  depositCurrency: useSelector(depositCurrencySelector),
  /** Resolves to whether the exchange has accepted the currency. */
  updateDepositCurrency: async (choice: { currency: string }): Promise<boolean> =>
    (await updateDepositCurrency(choice)).status === 'success',
});
