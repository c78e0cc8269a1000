import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { paymentChange } from '@/api/actions/transactionsActions';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { storePaymentDetails } from '@/api/pendingPayments';
import { getRouteKeyBelowLock, navigationService } from '@/app/shared/navigation';
import { refetchQuery } from '@/app/shared/queryClient';
import { showPaymentToast } from '@/app/shared/toast';
import { type AmountFieldValue, getPrecision } from '@/lib/core/amountField';
import { useAmountChange } from '@/lib/core/useAmountChange';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { finishInBackground } from '@/money/creation/useCreateTransaction';
import { createMarketMask } from '@/money/market/formats';
import { serviceRequest } from '@/money/market/serviceRequest';
import { tradeAccountResource } from '@/money/market/tradeAccount';
import {
  setTradeCurrency,
  setTradeDestiny,
  setTradeOrigin,
  setZeltoTradeBalances,
} from '@/money/market/tradeActions';
import { calculateWorth } from '@/money/prices/pricesModel';
import { discardAndReload, reloadChanged } from '@/money/resources/refresh';
import { combineStates } from '@/money/resources/resourceState';
import { resources } from '@/money/resources/resources';
import { useAutoRefresh, useResources } from '@/money/resources/useResources';
import { throwIfRefused } from '@/money/transactions/resultModel';
import { WALLETS, type WalletKey } from '@/store/constants/tradeOrders';
import type { RootState } from '@/store/rootReducer';
import { currenciesSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { trackTrade } from '../tradeAccountEvents';
import { accountNames } from './accounts';
import { SEGMENT_EVENTS_TRADE_HEADER_TRANSFER as EVENTS } from './transferEvents';
import {
  canTransfer,
  EMPTY_AMOUNT,
  findTransferProblem,
  getRemainingTransfers,
  updateTransferAmount,
} from './transferModel';
import { useTransferableBalances } from './useTransferableBalances';
import { TRANSFER_LIMITS, useTransferLimits } from './useTransferLimits';

const toastTexts = {
  done: 'zeltotrade_transfer_feedback_success_title',
  refused: 'zeltotrade_transfer_feedback_error_message',
  unknown: 'unknown_outcome_title',
} as const;

/** Clears the currency of the last transfer when the screen opens. */
function useClearCurrency() {
  const dispatch = useAppDispatch();
  const clearCurrency = useEffectEvent(() => dispatch(setTradeCurrency('')));
  useEffect(() => {
    clearCurrency();
  }, []);
}

/**
 * Returns the value of the amount field and its setter. The field is empty again if the currency or the source
 * account changes. The order form can change the source account while this screen is still open in the stack.
 */
function useAmountField(currency: string, origin: WalletKey) {
  const [entry, setEntry] = useState({ currency, origin, amountField: EMPTY_AMOUNT });
  const setAmountField = (amountField: AmountFieldValue) => setEntry({ currency, origin, amountField });
  const isSameTransfer = entry.currency === currency && entry.origin === origin;
  return [isSameTransfer ? entry.amountField : EMPTY_AMOUNT, setAmountField] as const;
}

/** State and actions of the screen for transfers between the wallet and the trading account. */
export function useTransfer() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { currency, origin, destiny } = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.transfer);
  useClearCurrency();
  useAutoRefresh();
  const { balances, localCurrency, getPrice, state, load } = useTransferableBalances();
  const balance = balances.find((candidate) => candidate.currency === currency);
  const isFiat = useSelector(
    (root: RootState) =>
      currenciesSelector(root)?.some(({ ticker, type }) => ticker === currency && type === 'FIAT') ?? false,
  );
  const { limits, minimum } = useTransferLimits(balance?.currency);
  const [amountField, setAmountField] = useAmountField(currency, origin);
  const mask = createMarketMask(useNumberFormat(), getPrecision(currency));
  const prices = useResources(resources.rates, resources.limits);
  const [isPending, setPending] = useState(false);

  const handleChangeText = useAmountChange(amountField, (text, previous) => {
    trackTrade(EVENTS.SELECT_ZELTOTRADE_TRANSFER_CURRENCY_AMOUNT);
    const newAmountField = updateTransferAmount(text, previous, mask);
    if (newAmountField) setAmountField(newAmountField);
    return newAmountField;
  });

  const input = { amountField, balance, isFiat, minimum };
  const send = async () => {
    if (!balance || !canTransfer(input)) return;
    const screen = getRouteKeyBelowLock();
    setPending(true);
    const body = { amount: amountField.amount, currency: balance.currency, origin, destiny };
    const shownAs = destiny === WALLETS.VEX_MARQ.key ? 'SEND' : 'RECEIVE';
    const outcome = await change({ ...paymentChange, callerShowsOutcome: true }, async () => {
      await storePaymentDetails(shownAs, 'zelto-trade', body.amount);
      return throwIfRefused(
        await serviceRequest<{ status?: string }>('POST', endpoints.internalMovement, body),
      );
    });
    setPending(false);
    if (outcome.status === 'skipped') return;

    // If the customer goes back to the form, its button must not send the transfer again.
    setAmountField(EMPTY_AMOUNT);
    // The balances from before the transfer are outdated.
    if (outcome.status !== 'refused') dispatch(setZeltoTradeBalances([]));
    load();
    const reload = outcome.status === 'unknown' ? discardAndReload : reloadChanged;
    reload(tradeAccountResource);
    refetchQuery([TRANSFER_LIMITS]);
    if (outcome.status === 'done') trackTrade(EVENTS.CONTINUE);

    if (getRouteKeyBelowLock() === screen) {
      navigationService.navigate('ZeltoTradeTransferFeedback', { outcome: outcome.status });
      return;
    }
    // The customer has gone on to another screen, so the result is shown in a toast.
    if (outcome.status === 'unknown') finishInBackground(screen);
    showPaymentToast(t(toastTexts[outcome.status]));
  };

  return {
    origin,
    destiny,
    balance,
    balances,
    localCurrency,
    isFiat,
    limits,
    minimum,
    /** Loading state of the balances. If there are any, the screen doesn't wait for prices and limits. */
    state: balances.length > 0 ? ('success' as const) : combineStates([state, prices.state]),
    retry: () => Promise.all([load(), prices.retry()]),
    isPending,
    amountField,
    /**
     * Value of the typed amount in the account's own currency. Undefined without a price, or if the amount is
     * in that currency.
     */
    worth:
      balance && balance.currency !== localCurrency
        ? calculateWorth(amountField.amount || '0', getPrice(balance.currency))
        : undefined,
    problem: findTransferProblem(input),
    canTransfer: canTransfer(input) && !isPending,
    remaining: getRemainingTransfers(limits),
    send,
    onChangeInputValue: handleChangeText,
    onPressUseAllAmount: () => {
      trackTrade(EVENTS.SELECT_ZELTOTRADE_TRANSFER_USE_ALL_BALANCE);
      if (balance) setAmountField({ shown: balance.amount.replace('.', ','), amount: balance.amount });
    },
    onPressChangeCurrency: () => {
      trackTrade(EVENTS.CHOOSE_CURRENCY);
      setAmountField(EMPTY_AMOUNT);
      navigationService.navigate('ZeltoTradeTransferChangeCurrency');
    },
    onPressSwitch: () => {
      dispatch(setTradeOrigin(destiny));
      dispatch(setTradeDestiny(origin));
      setAmountField(EMPTY_AMOUNT);
      trackTrade(EVENTS.SELECT_ZELTOTRADE_TRANSFER_SWITCH, {
        source: accountNames[destiny],
        destination: accountNames[origin],
      });
    },
  };
}

export type Transfer = ReturnType<typeof useTransfer>;
