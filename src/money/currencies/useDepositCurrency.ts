import { useDispatch, useSelector } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { endpoints } from '@/api/endpoints';
import { orFailure } from '@/api/outcome';
import { ApiFailure, failureText } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { depositCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';

/** Tells the exchange what to turn the customer's deposits into. Never rejects. */
export async function updateDepositCurrency({ currency }: { currency: string }) {
  const answer = await orFailure(async () => {
    const api = await createApi('UPDATE_DEPOSIT_CURRENCY_REQUEST');
    return api.put(endpoints.depositCurrency, { deposit_currency: currency });
  });
  return answer instanceof ApiFailure
    ? { status: 'error' as const, data: null, detail: failureText(answer), code: '' }
    : { status: 'success' as const, data: answer.data, detail: '', code: '' };
}

export function useDepositCurrency() {
  const dispatch = useDispatch<AppDispatch>();
  return {
    depositCurrency: useSelector(depositCurrencySelector),
    /** The account shows the new currency once the exchange has taken it. Resolves whether it has. */
    updateDepositCurrency: async ({ currency }: { currency: string }): Promise<boolean> => {
      const { status } = await updateDepositCurrency({ currency });
      if (status === 'success') dispatch(getAccountData(true));
      return status === 'success';
    },
  };
}
