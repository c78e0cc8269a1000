import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { attempt } from '@/api/outcome';
import { navigationService, openRouteKey, useRouteParams } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { useKnownBalance } from '@/money/balances/useBalanceOf';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { stateOfAll } from '@/money/readings/readingState';
import { useChoice } from '@/money/readings/useChoice';
import { accountCurrencySelector } from '@/store/selectors';
import { calculateAmountToSend, validateAmount } from './umaModel';
import { createPromiseUma, useUmaPay } from './umaServices';

/** State of the amount screen: amount, estimated cost, validation, and the request for a quote. */
export function useUmaAmount() {
  const { t } = useTranslation();
  const { uuid, sendCurrency: proposed = 'BTC' } = useRouteParams('UmaCompleteAmount');
  const { value: pay, reading } = useUmaPay(uuid);
  const [amount, setAmount] = useState('');
  const [sendCurrency, setSendCurrency] = useState(proposed);
  const [receiveCurrency = '', setReceiveCurrency] = useChoice(pay?.currencies[0]?.code);
  const [isQuoting, setQuoting] = useState(false);
  const receive = pay?.currencies.find(({ code }) => code === receiveCurrency);

  const priced = usePricesLoad();
  const { balance, ...holding } = useKnownBalance(sendCurrency);
  const money = useSelector(accountCurrencySelector) ?? '';
  const prices = {
    bitcoin: useRate('BTC', money)?.sell_rate,
    sendCurrency: useRate(sendCurrency, money)?.sell_rate,
  };
  const bitcoinInUsd = useRate('BTC', 'USD')?.sell_rate;
  const estimate = calculateAmountToSend(amount, receive, prices);
  const verdict: ReturnType<typeof validateAmount> = receive
    ? validateAmount({ amount, currency: receive, estimate, balance, bitcoinInUsd })
    : { type: 'Error', errorKey: 'uma_complete_amount_currency_closed' };

  const proceed = async () => {
    if (!receive || isQuoting) return;
    const screen = openRouteKey();
    setQuoting(true);
    const wish = { uuid, toAmount: amount, fromCurrency: sendCurrency, toCurrency: receive.code };
    const outcome = await attempt(() => createPromiseUma(wish));
    setQuoting(false);
    // The currencies or limits of the recipient may have changed.
    if (outcome.ended === 'refused') reading.retry();
    if (openRouteKey() !== screen) return;
    if (outcome.ended === 'done')
      navigationService.navigate('UmaConfirmTxn', { uuid, promise: outcome.data });
    else if (outcome.ended !== 'skipped' && !outcome.failure.isTold)
      showToast(outcome.ended === 'refused' ? outcome.reason : t('error_handler_title'));
  };

  return {
    pay,
    payReading: reading,
    /** Loading state of the prices and the balance, which the amount is checked against. */
    reading: {
      state: stateOfAll([priced.state, holding.state]),
      retry: () => Promise.all([priced.retry(), holding.retry()]),
    },
    amount,
    setAmount,
    sendCurrency,
    setSendCurrency,
    receiveCurrency,
    setReceiveCurrency,
    balance,
    estimate,
    verdict,
    isQuoting,
    proceed,
  };
}
