import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { BalanceChoice } from '@/components/currencies/BalanceChoice';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { setTradeCurrency } from '@/money/market/tradeActions';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { trackTrade, trackTradeView } from '../tradeAccountEvents';
import { SEGMENT_EVENTS_TRADE_HEADER_TRANSFER_CHOOSE_CURRENCY as EVENTS } from './transferEvents';
import { formatTransferAmount } from './transferModel';
import { useTransferableBalances } from './useTransferableBalances';

/** Screen for choosing the currency of a transfer. */
export default function ZeltoTradeTransferChangeCurrency() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  useNavigationHeaderTitle('zeltotrade_navigation_change_currency_title');
  useEffect(() => trackTradeView(EVENTS.VIEW), []);
  const { balances, localCurrency, state, load } = useTransferableBalances();
  const currentCurrency = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.transfer.currency);
  return (
    <BalanceChoice
      searchText={t('zeltotrade_change_currency_search')}
      state={state}
      retry={load}
      balances={balances.map(({ currency, amount, worth }) => ({
        currency,
        amount,
        worth:
          worth === undefined || currency === localCurrency
            ? undefined
            : { value: worth, currency: localCurrency ?? '' },
        isEmpty: false,
      }))}
      initialCurrency={
        balances.some(({ currency }) => currency === currentCurrency) ? currentCurrency : undefined
      }
      buttonText={t('zeltotrade_change_currency_button_text')}
      testID="change-currency-button"
      format={formatTransferAmount}
      onSearch={(currency_search) => trackTrade(EVENTS.SEARCH, { currency_search })}
      onPressBalance={(currency) => trackTrade(EVENTS.OPTION, { currency_selection: currency })}
      onSelect={(currency) => {
        trackTrade(EVENTS.CONTINUE);
        dispatch(setTradeCurrency(currency));
        navigationService.goBack();
      }}
    />
  );
}
