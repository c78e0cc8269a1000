import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { countryCodes } from '@/lib/core/countries';
import { tickers } from '@/lib/core/currencies';
import { cardActions } from '@/money/card/cardActions';
import {
  areCardBalancesLoadedSelector,
  cardBalancesSelector,
  cardBasicInfoSelector,
  cardDashboardSelector,
} from '@/money/card/cardData';
import { accountCountrySelector, accountCurrencySelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';

/** A currency in which the customer can get cashback. */
export interface CashbackCurrency {
  currency_code: string;
  name?: string;
}

/** Returns the currency in which a new card pays and gives cashback, until its holder selects another. */
const useDefaultCardCurrency = () =>
  useSelector(accountCountrySelector) === countryCodes.BRAZIL ? tickers.ZARIZ : tickers.ZQD;

/**
 * Returns the card's payment currency, whether other balances are used if that one is too low, and the
 * cashback currency.
 */
export function useZeltoCardCurrency() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const defaultCurrency = useDefaultCardCurrency();
  const { main_card, user } = useSelector(cardDashboardSelector);
  const balances = useSelector(cardBalancesSelector);
  const cashbackCurrency = useSelector(cardBasicInfoSelector).card_request?.user?.cashback_currency;
  /** Optimistic update: the currency that the customer has just selected, until the card service responds. */
  const [pendingCashbackCurrency, setPendingCashbackCurrency] = useState<CashbackCurrency>();

  const currency = main_card?.currency_code || defaultCurrency;
  return {
    t,
    areBalancesLoaded: useSelector(areCardBalancesLoadedSelector),
    /** The balance in the card's currency. Undefined if there is none. */
    selectedCurrencyData: balances.find((balance) => balance.currency === currency),
    /** Ticker of the card's currency. Defined even without a balance in that currency. */
    currency,
    localCurrency: useSelector(accountCurrencySelector),
    secondaryPayment: Boolean(user.secondary_payment),
    /** Resolves with true if the service has accepted the change. */
    handleSetSecondaryCurrency: async (isEnabled: boolean) =>
      (await dispatch(cardActions.setSecondaryPayment(isEnabled))).status === 'done',
    selectedCurrencyCashbackData: pendingCashbackCurrency ?? {
      currency_code: cashbackCurrency || defaultCurrency,
    },
    setSelectedCurrencyCashbackData: setPendingCashbackCurrency,
  };
}
