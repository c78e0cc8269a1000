import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { attempt } from '@/api/outcome';
import { getRouteKeyBelowLock, navigationService, useRouteParams } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { combineStates } from '@/money/resources/resourceState';
import { useChoice } from '@/money/resources/useChoice';
import { accountCurrencySelector } from '@/store/selectors';
import { calculateAmountToSend, validateAmount } from './umaModel';
import { createPromiseUma, useUmaPay } from './umaServices';

/** State of the amount screen: amount, estimated cost, validation, and the request for a quote. */
export function useUmaAmount() {
  const { t } = useTranslation();
  const { uuid, sendCurrency: proposed = 'BTC' } = useRouteParams('UmaCompleteAmount');
  const { value: pay, loadState } = useUmaPay(uuid);
  const [amount, setAmount] = useState('');
  const [sendCurrency, setSendCurrency] = useState(proposed);
  const [receiveCurrency = '', setReceiveCurrency] = useChoice(pay?.currencies[0]?.code);
  const [isQuoting, setQuoting] = useState(false);
  const recipientCurrency = pay?.currencies.find(({ code }) => code === receiveCurrency);

  const pricesLoadState = usePricesLoad();
  const { balance, ...balanceLoadState } = useAvailableBalance(sendCurrency);
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const prices = {
    bitcoin: useRate('BTC', localCurrency)?.sell_rate,
    sendCurrency: useRate(sendCurrency, localCurrency)?.sell_rate,
  };
  const bitcoinInUsd = useRate('BTC', 'USD')?.sell_rate;

  const estimate = calculateAmountToSend(amount, recipientCurrency, prices);
  const validation: ReturnType<typeof validateAmount> = recipientCurrency
    ? validateAmount({ amount, currency: recipientCurrency, estimate, balance, bitcoinInUsd })
    : { type: 'Error', errorKey: 'uma_complete_amount_currency_closed' };

  const proceed = async () => {
    if (!recipientCurrency || isQuoting) return;
    const screen = getRouteKeyBelowLock();
    setQuoting(true);
    const request = {
      uuid,
      toAmount: amount,
      fromCurrency: sendCurrency,
      toCurrency: recipientCurrency.code,
    };
    const outcome = await attempt(() => createPromiseUma(request));
    setQuoting(false);
    // The currencies or limits of the recipient may have changed.
    if (outcome.status === 'refused') loadState.retry();
    if (getRouteKeyBelowLock() !== screen) return;
    if (outcome.status === 'done')
      navigationService.navigate('UmaConfirmTxn', { uuid, promise: outcome.data });
    else if (outcome.status !== 'skipped' && !outcome.failure.isShown)
      showToast(outcome.status === 'refused' ? outcome.reason : t('error_handler_title'));
  };

  return {
    pay,
    payLoadState: loadState,
    /** Loading state of the prices and the balance, which the amount is checked against. */
    loadState: {
      state: combineStates([pricesLoadState.state, balanceLoadState.state]),
      retry: () => Promise.all([pricesLoadState.retry(), balanceLoadState.retry()]),
    },
    amount,
    setAmount,
    sendCurrency,
    setSendCurrency,
    receiveCurrency,
    setReceiveCurrency,
    balance,
    estimate,
    validation,
    isQuoting,
    proceed,
  };
}
