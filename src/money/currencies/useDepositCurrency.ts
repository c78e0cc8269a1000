import { useSelector } from 'react-redux';
import { accountChange, keepInAccount } from '@/api/actions/accountActions';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { failureText } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { pushAlert } from '@/app/shared/pushAlert';
import { depositCurrencySelector } from '@/store/selectors';
import { store } from '@/store/store';

/**
 * Tells the exchange what to turn the customer's deposits into. The account shows it once the exchange has taken it. Never
 * rejects.
 */
export async function updateDepositCurrency({ currency }: { currency: string }) {
  const outcome = await change(accountChange, async () => {
    const api = await createApi('UPDATE_DEPOSIT_CURRENCY_REQUEST');
    return api.put(endpoints.depositCurrency, { deposit_currency: currency });
  });
  if (outcome.ended === 'done') {
    store.dispatch(keepInAccount({ deposit_currency: currency }));
    return { status: 'success' as const, data: outcome.data.data, detail: '', code: '' };
  }
  // The sheet has gone by now, and without a word the customer would take the new currency for chosen.
  if (outcome.ended === 'refused' && !outcome.failure.isTold) pushAlert(outcome.reason);
  const detail = outcome.ended === 'skipped' ? undefined : failureText(outcome.failure);
  return { status: 'error' as const, data: null, detail, code: '' };
}

export const useDepositCurrency = () => ({
  depositCurrency: useSelector(depositCurrencySelector),
  /** Resolves whether the exchange has taken it. */
  updateDepositCurrency: async (choice: { currency: string }): Promise<boolean> =>
    (await updateDepositCurrency(choice)).status === 'success',
});
