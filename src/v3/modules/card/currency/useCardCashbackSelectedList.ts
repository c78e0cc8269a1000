import { useMutation, useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';
import { change } from '@/api/change';
import { ApiFacade } from '@/api/services/ApiFacade';
import { cardActions } from '@/money/card/cardActions';
import { showZeltoCardError } from '@/money/card/cardError';
import { getCustomerCountry } from '@/money/card/getCustomerCountry';
import { cardConstants } from '@/store/constants/cardConstants';
import { accountCountrySelector, currenciesSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import type { CashbackCurrency } from './useZeltoCardCurrency';

/** Loads the cashback currencies that the customer can select, and saves the selected currency. */
export function useCardCashbackSelectedList() {
  const dispatch = useAppDispatch();
  const country = useSelector(accountCountrySelector);
  const currencies = useSelector(currenciesSelector);

  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: [cardConstants.GET_DASHBOARD_CARD_CASHBACK_LIST, country],
    queryFn: async () => {
      const path = '/users/cashback-currencies/';
      const response = await ApiFacade.getApiZeltoCardClient<{ cashback_currencies?: CashbackCurrency[] }>(
        path,
        await getCustomerCountry(),
      );
      return response.data.cashback_currencies ?? [];
    },
  });

  const { mutateAsync, isPending } = useMutation({
    mutationFn: async (code: string) => {
      const body = { cashback_currency: code };
      const outcome = await change(
        { reload: cardActions.getCardBasicInfo, isResponseComplete: true },
        async () => {
          const { data: responseData } = await ApiFacade.putApiZeltoCardClient(
            '/users/update-cashback-currency/',
            country,
            body,
          );
          return responseData;
        },
      );
      if (outcome.status === 'refused') dispatch(showZeltoCardError(outcome.failure));
      // Stores the new currency in the card's basic info, from which `SelectCurrencyCard` reads it.
      if (outcome.status === 'done') dispatch(cardActions.storeCashbackCurrency(code));
    },
  });

  return {
    data: (data ?? []).map((option) => ({
      ...option,
      name: option.name ?? currencies?.find(({ ticker }) => ticker === option.currency_code)?.name,
    })),
    isLoading,
    isError: isError && !data,
    refetch,
    /** Saves the selected currency. Resolves once the request has ended and any error message is shown. */
    mutate: mutateAsync,
    isLoadingMutation: isPending,
  };
}
