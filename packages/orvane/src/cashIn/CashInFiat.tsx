import { Alert, Loader, NorvelaButton, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Exact, isAmount } from '../core/amounts';
import {
  rateOf,
  useGetBalances,
  useGetRates,
  useGetTransactionsFee,
  useGetTransactionsGateways,
  useGetTransactionsLimits,
} from '../core/exchangeReads';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { AmountRow } from '../ui/AmountRow';
import { formatMoney } from '../ui/formats';
import { Screen } from '../ui/Screen';
import { FIAT_DECIMALS, findCashInProblem, leastPurchase } from './cashInModel';

const BALANCE = 'balance';

/** Everything that a purchase depends on. Until all of it is loaded nothing can be bought. */
function useTerms() {
  const { symbol } = useUser().selectedChain;
  const { currency = '' } = host.useCustomer();
  const [balances, rates, limits, gateways, fee] = [
    useGetBalances(),
    useGetRates(),
    useGetTransactionsLimits(),
    useGetTransactionsGateways(),
    useGetTransactionsFee(),
  ];
  const reads = [balances, rates, limits, gateways, fee];
  const rate = rateOf(rates.data, symbol, currency);
  const commission = gateways.data
    ?.find(({ gateway }) => gateway === BALANCE)
    ?.actions.find(({ action }) => action === 'BUY')?.fee;
  const limit =
    limits.data?.find(({ gateway }) => gateway === BALANCE)?.actions.find(({ action }) => action === 'SELL')
      ?.limits.min_amount ?? 0;
  const balance = balances.data?.find((held) => held.currency === currency)?.amount ?? '0';
  const order = rate && commission && fee.fee ? { rate, commission, fee: fee.fee } : undefined;
  return {
    currency,
    terms: balances.data &&
      limits.data &&
      order && {
        ...order,
        balance,
        least: leastPurchase(limit, { ...order, networkFee: order.fee.fee }),
      },
    isLoading: reads.some(({ isLoading }) => isLoading),
    retry: () => {
      for (const read of reads) if (read.hasFailed) read.retry();
    },
  };
}

/** How much of the account's money becomes coins of the selected network. */
export default function CashInFiat() {
  const { t } = useTranslation();
  const { currency, terms, isLoading, retry } = useTerms();
  const [value, setValue] = useState('');
  const [ended, setEnded] = useState('');
  if (!terms) {
    return <Screen>{isLoading ? <Loader /> : <host.Unloaded onRetry={retry} />}</Screen>;
  }
  const { balance, least, rate, commission, fee } = terms;
  const problem = findCashInProblem(value, { least, balance });
  // "Too little" is only told once the customer has finished typing: the first digits always are.
  const isTold = problem === 'tooMuch' || (problem && ended === value);
  const all = `${t('orvane_mobile_cashin_use_max')} (${formatMoney(balance, currency)})`;
  const proceed = () =>
    walletNavigation.navigate(SCREENS.CASH_IN_FIAT_CONFIRM, {
      amount: new Exact(value).toFixed(),
      rate,
      commission,
      fee,
    });
  return (
    <Screen
      footer={
        <NorvelaButton
          testID="cash-in-fiat-continue"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('confirm_amount')}
          disabled={!isAmount(value) || problem !== undefined}
          onPress={proceed}
        />
      }
    >
      <AmountRow
        testID="cash-in-fiat-amount"
        label={t('defi_cashin_and_cashout_subtitle')}
        value={value}
        onChange={setValue}
        onEnd={() => setEnded(value)}
        decimals={FIAT_DECIMALS}
        unit={currency}
      />
      {isTold && (
        <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
          {problem === 'tooMuch'
            ? t('orvane_mobile_cashin_error_insufficient_amount')
            : t('orvane_mobile_cashin_error_amount', {
                amountLimit: formatMoney(least),
                currency,
              })}
        </TextView>
      )}
      <NorvelaButton
        testID="cash-in-fiat-max-amount"
        buttonType="TEXT_LINK"
        buttonSize="MEDIUM"
        text={all}
        onPress={() => setValue(new Exact(balance).toString())}
      />
      <Alert
        widthAlert="100%"
        hideClose
        titleText={t('orvane_mobile_cashin_alert_title')}
        numberOfLinesForTitle={2}
        subtitle={t('orvane_mobile_cashin_alert_subtitle', { acountCurrency: currency })}
      />
    </Screen>
  );
}
