import { toDecimal } from '@zelto/core-library';
import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { BitcoinAmount } from '@/components/amount/BitcoinAmount';
import { ReasonInput } from '@/components/inputs/ReasonInput';
import { NetworkIcon } from '@/components/networks/NetworkIcon';
import { Page } from '@/components/Page';
import { CalculatorRow } from '@/components/transaction/CalculatorRow';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { cryptoToFiat } from '@/lib/core/numberFormats';
import type { CurrencyNetwork } from '@/money/addresses/networks';
import {
  findLightningProblems,
  getAvailableToSend,
  getFeeWarningKey,
} from '@/money/addresses/transferAmount';
import { useAmountProblemText } from '@/money/addresses/useAmountProblemText';
import { useRate } from '@/money/prices/usePrice';
import { useFeeFormat } from '@/money/useFeeFormat';
import { DIGITS_OF_COINS, useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector } from '@/store/selectors';
import { CardRow } from '../components/CardRow';
import { SendFormLoader } from '../components/SendFormLoader';
import { trackSend } from '../sendEvents';

/** Screen for the amount to send to a Lightning address, or to an invoice that names no amount. */
export default function SendAmountLN() {
  const { currency, network } = useRouteParams('SendAmountLN');
  useNavigationHeaderTitle('enter_amount_to_send');
  return (
    <SendFormLoader currency={currency} network={network}>
      {(networkInfo, balance) => <AmountForm networkInfo={networkInfo} balance={balance} />}
    </SendFormLoader>
  );
}

interface AmountFormProps {
  networkInfo: CurrencyNetwork;
  balance: string;
}

function AmountForm({ networkInfo, balance }: AmountFormProps) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { getFeeRow } = useFeeFormat('SEND');
  const destination = useRouteParams('SendAmountLN');
  const { currency, address } = destination;
  const [amount, setAmount] = useState<string | undefined>('0');
  const [reason, setReason] = useState('');
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const price = useRate(currency, localCurrency)?.sell_rate;
  const problemText = useAmountProblemText(currency);

  const { fee } = networkInfo;
  const isFilled = toDecimal(amount ?? '').gt(0);
  const notice = getFeeWarningKey({ balance, fee, isLightning: true });
  const isFeeTooHigh = notice === 'send_crypto_balance_insufficient_to_fee';
  // If the balance doesn't even cover the fee, the notice says so.
  const source = isFeeTooHigh ? undefined : { balance, fee };
  const problems = isFilled
    ? findLightningProblems({ amount: amount ?? '', network: networkInfo, source })
    : [];

  const handleContinue = () => {
    const amountToSend = toDecimal(amount).toFixed(DIGITS_OF_COINS);
    trackSend('select_receive_currency_red_create_invoice', {
      network: destination.network,
      currency,
      amount: Number(amountToSend),
    });
    navigationService.navigate('SendCryptoConfirm', {
      ...destination,
      amount: amountToSend,
      ln_invoice_desc: reason,
    });
  };

  return (
    <Page>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <BitcoinAmount
          money={localCurrency}
          price={price}
          onChange={setAmount}
          balance={getAvailableToSend(balance, fee)}
          errors={problems.map(problemText)}
        />
        {notice && (
          <TextView fontSize="BodyM" fontType="Bold" textColor={isFeeTooHigh ? 'error' : 'warning'}>
            {t(notice)}
          </TextView>
        )}
        <CardRow
          title={t('destiny_address')}
          subtitle={address}
          iconName="Wallet"
          picture={<NetworkIcon of={networkInfo} size={20} />}
        />
        <CalculatorRow
          {...getFeeRow({
            fee: fee || '0',
            currency,
            worth: price && `≈ ${format({ value: cryptoToFiat(fee, price), currency: localCurrency })}`,
          })}
        />
        <ReasonInput value={reason} onChange={setReason} />
      </ScrollView>
      <NorvelaButton
        testID="btn-create-invoice-continue"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={!isFilled || problems.length > 0 || isFeeTooHigh}
        onPress={handleContinue}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space16V, paddingBottom: Spacing.space24V } });
