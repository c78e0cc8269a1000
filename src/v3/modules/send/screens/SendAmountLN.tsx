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
import type { CurrencyNetwork } from '@/money/addresses/networks';
import { availableToSend, feeNotice, findAmountProblem } from '@/money/addresses/transferAmount';
import { useAmountProblemText } from '@/money/addresses/useAmountProblemText';
import { useRate } from '@/money/prices/usePrice';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector } from '@/store/selectors';
import { CardRow } from '../components/CardRow';
import { SendFormLoader } from '../components/SendFormLoader';
import { trackSend } from '../sendEvents';
import { convertToFiat } from '../sendModel';

/** Screen for the amount to send to a Lightning address, or to an invoice that names no amount. */
export default function SendAmountLN() {
  const { currency, network } = useRouteParams('SendAmountLN');
  useNavigationHeaderTitle('enter_amount_to_send');
  return (
    <SendFormLoader currency={currency} network={network}>
      {(record, balance) => <Entry record={record} balance={balance} />}
    </SendFormLoader>
  );
}

function Entry({ record, balance }: { record: CurrencyNetwork; balance: string }) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { getFeeRow } = useFeeFormat('SEND');
  const destination = useRouteParams('SendAmountLN');
  const { currency, address } = destination;
  const [amount, setAmount] = useState<string | undefined>('0');
  const [worth, setWorth] = useState<string>();
  const [reason, setReason] = useState('');
  const money = useSelector(accountCurrencySelector) ?? '';
  const price = useRate(currency, money)?.sell_rate;
  const problemText = useAmountProblemText(currency);

  const { fee } = record;
  const isFilled = toDecimal(amount ?? '').gt(0);
  const problem = isFilled
    ? findAmountProblem({
        amount: amount ?? '',
        network: record,
        pays: { balance, fee },
        isZeroUnlimited: true,
      })
    : undefined;
  const notice = feeNotice({ balance, fee, isLightning: true });
  const isFeeTooHigh = notice === 'send_crypto_balance_insufficient_to_fee';

  return (
    <Page>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <BitcoinAmount
          money={money}
          price={price}
          onChange={(bitcoins, typedMoney) => {
            setAmount(bitcoins);
            setWorth(typedMoney);
          }}
          balance={availableToSend(balance, fee)}
          error={problemText(problem)}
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
          picture={<NetworkIcon of={record} size={20} />}
        />
        <CalculatorRow
          {...getFeeRow({
            fee: fee || '0',
            currency,
            worth: price && `≈ ${format({ value: convertToFiat(fee, price), currency: money })}`,
          })}
        />
        <ReasonInput value={reason} onChange={setReason} />
      </ScrollView>
      <NorvelaButton
        testID="btn-create-invoice-continue"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={!isFilled || Boolean(problem) || isFeeTooHigh}
        onPress={() => {
          const sent = toDecimal(amount).toFixed(8);
          trackSend('select_receive_currency_red_create_invoice', {
            network: destination.network,
            currency,
            amount: Number(sent),
          });
          navigationService.navigate('SendCryptoConfirm', {
            ...destination,
            amount: sent,
            worth,
            ln_invoice_desc: reason,
          });
        }}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space16V, paddingBottom: Spacing.space24V } });
