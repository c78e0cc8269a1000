import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { countryCodes, tickers } from '@/lib/core/basics';
import { cardActions } from '@/money/card/cardActions';
import {
  areCardBalancesKnownSelector,
  cardBalancesSelector,
  cardBasicInfoSelector,
  cardDashboardSelector,
} from '@/money/card/cardData';
import { accountCountrySelector, accountCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';

/** A currency in which cashback can be had. */
export interface CashbackCurrency {
  currency_code: string;
  name?: string;
}

/** What a new card pays with and gives back in, unless its holder chooses. */
const useDefaultCardCurrency = () =>
  useSelector(accountCountrySelector) === countryCodes.BRAZIL ? tickers.ZARIZ : tickers.ZQD;

/** What the card pays with, what stands in for it, and in what it gives back. */
export function useZeltoCardCurrency() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const defaultCurrency = useDefaultCardCurrency();
  const { main_card, user } = useSelector(cardDashboardSelector);
  const balances = useSelector(cardBalancesSelector);
  const cashbackCurrency = useSelector(cardBasicInfoSelector).card_request?.user?.cashback_currency;
  /** Chosen here, and on its way to the service. */
  const [chosenCashback, setChosenCashback] = useState<CashbackCurrency>();

  const currency = main_card?.currency_code || defaultCurrency;
  return {
    t,
    areBalancesKnown: useSelector(areCardBalancesKnownSelector),
    /** Nothing when no balance is in the card's currency. */
    selectedCurrencyData: balances.find((balance) => balance.currency === currency),
    /** The ticker alone, which is always known. */
    currency,
    localCurrency: useSelector(accountCurrencySelector),
    secondaryPayment: Boolean(user.secondary_payment),
    /** Tells whether the service has taken it. */
    handleSetSecondaryCurrency: async (isOn: boolean) =>
      (await dispatch(cardActions.setSecondaryPayment(isOn))).ended === 'done',
    selectedCurrencyCashbackData: chosenCashback ?? { currency_code: cashbackCurrency || defaultCurrency },
    setSelectedCurrencyCashbackData: setChosenCashback,
  };
}
