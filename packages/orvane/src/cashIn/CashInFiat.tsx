import { useFocusEffect } from '@react-navigation/native';
import { Currency } from '@zelto/core-library';
import { Alert, Loader, NorvelaButton, TextView } from '@zelto/norvela';
import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TextInputInstance } from 'react-native';
import { Exact, isPositiveAmount } from '../core/amounts';
import { findCurrencyOfToken, useGetCurrencies } from '../core/exchange';
import { useScreenNetwork, useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { AmountRow } from '../ui/AmountRow';
import { formatMoney, formatNumber } from '../ui/formats';
import { Screen } from '../ui/Screen';
import { useBlurWithKeyboard } from '../ui/useBlurWithKeyboard';
import { findCashInProblem } from './cashInModel';
import { useCashInTerms } from './useCashInTerms';

/** Coins that the wallet can't swap. */
const UNSWAPPABLE_COINS = ['BNB', 'ZUR'];

/** Screen on which the customer types how much money to spend on the selected network's coin. */
export default function CashInFiat() {
  const { t } = useTranslation();
  const { isOtherNetwork } = useScreenNetwork();
  const { symbol } = useUser().selectedChain;
  const { currencies } = useGetCurrencies();
  const canSendBack = findCurrencyOfToken({ symbol }, currencies) !== undefined;
  const { currency, terms, isLoading, retry } = useCashInTerms();
  const [amount, setAmount] = useState('');
  /** The amount when the customer last left the field. Its error stays until they leave the field again. */
  const [finishedAmount, setFinishedAmount] = useState('');
  const amountField = useRef<TextInputInstance>(null);
  // When the customer comes back to this screen, the amount can be typed at once.
  useFocusEffect(useCallback(() => amountField.current?.focus(), []));
  useBlurWithKeyboard();

  if (!terms) {
    return <Screen>{isLoading ? <Loader /> : <host.LoadError onRetry={retry} />}</Screen>;
  }
  const { balance, least } = terms;
  const decimals = Currency.getPrecision(currency);
  const problem = findCashInProblem(amount, { least, balance });
  const error = findCashInProblem(finishedAmount, { least, balance });
  const canContinue = isPositiveAmount(amount) && !problem && !error && !isOtherNetwork;
  const maxLabel = `${t('orvane_mobile_cashin_use_max')} (${formatMoney(balance, currency)})`;

  const handleMax = () => {
    setAmount(new Exact(balance).toString());
    // The field may not have the focus, so the error would stay.
    setFinishedAmount('');
  };
  const handleContinue = () =>
    walletNavigation.navigate(SCREENS.CASH_IN_FIAT_CONFIRM, { amount: new Exact(amount).toFixed() });

  return (
    <Screen
      footer={
        <NorvelaButton
          testID="cash-in-fiat-continue"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('confirm_amount')}
          disabled={!canContinue}
          onPress={handleContinue}
        />
      }
    >
      <AmountRow
        ref={amountField}
        testID="cash-in-fiat-amount"
        label={t('defi_cashin_and_cashout_subtitle')}
        value={amount}
        onChange={setAmount}
        onBlur={() => setFinishedAmount(amount)}
        decimals={decimals}
        unit={currency}
      />
      {error && (
        <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
          {error === 'tooMuch'
            ? t('orvane_mobile_cashin_error_insufficient_amount')
            : t('orvane_mobile_cashin_error_amount', {
                amountLimit: formatNumber(least, { decimals, addZerosMissing: true }),
                currency,
              })}
        </TextView>
      )}
      <NorvelaButton
        testID="cash-in-fiat-max-amount"
        buttonType="TEXT_LINK"
        buttonSize="MEDIUM"
        text={maxLabel}
        onPress={handleMax}
      />
      {UNSWAPPABLE_COINS.includes(symbol) && !canSendBack && (
        <Alert
          alertType="Warning"
          widthAlert="100%"
          hideClose
          titleText={t('orvane_mobile_cashin_one_way', { coin: symbol })}
        />
      )}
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
