import { toDecimal } from '@zelto/core-library';
import { NorvelaButton, Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { BitcoinAmount } from '@/components/amount/BitcoinAmount';
import { ReasonInput } from '@/components/inputs/ReasonInput';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { findAmountProblem } from '@/money/addresses/transferAmount';
import { useAmountProblemText } from '@/money/addresses/useAmountProblemText';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { DIGITS_OF_COINS } from '@/money/useMoneyFormat';
import { networks } from '@/store/constants/networks';
import { accountCurrencySelector } from '@/store/selectors';
import { trackReceive } from '../receiveEvents';

/**
 * Screen to enter the amount and description of an invoice. `ReceiveCrypto`, the screen below, then creates
 * it.
 */
export default function CreateInvoice() {
  const { t } = useTranslation();
  const { currency, minAmount, maxAmount } = useRouteParams('CreateInvoice');
  const [amount, setAmount] = useState<string | undefined>('0');
  const [reason, setReason] = useState('');
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  usePricesLoad();
  const price = useRate(currency, localCurrency)?.sell_rate;
  const problemText = useAmountProblemText(currency);
  useNavigationHeaderTitle('receibe_crypto_ln_input_amount');

  const isFilled = toDecimal(amount ?? '').gt(0);
  const bounds = { min_amount: minAmount, max_amount: maxAmount };
  const problem =
    isFilled && minAmount !== null && maxAmount !== null
      ? findAmountProblem({ amount: amount ?? '', network: bounds, isZeroUnlimited: true })
      : undefined;

  const handleContinue = () => {
    const invoiceAmount = toDecimal(amount).toFixed(DIGITS_OF_COINS);
    trackReceive('select_receive_currency_red_create_invoice', {
      network: networks.LIGHTNING_NETWORK_CODE,
      currency,
      amount: invoiceAmount,
    });
    navigationService.navigate('ReceiveCrypto', {
      network: networks.LIGHTNING_NETWORK_CODE,
      currency,
      amount: invoiceAmount,
      description: reason,
    });
  };

  return (
    <Page>
      <ScrollView keyboardShouldPersistTaps="handled" bounces={false} contentContainerStyle={styles.content}>
        <BitcoinAmount
          money={localCurrency}
          price={price}
          onChange={setAmount}
          errors={problem && [problemText(problem)]}
        />
        <ReasonInput value={reason} onChange={setReason} />
      </ScrollView>
      <NorvelaButton
        testID="btn-create-invoice-continue"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={!isFilled || Boolean(problem)}
        onPress={handleContinue}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space24V, paddingBottom: Spacing.space24V } });
