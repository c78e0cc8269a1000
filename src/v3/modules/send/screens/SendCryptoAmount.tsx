import { useFocusEffect } from '@react-navigation/native';
import { toDecimal } from '@zelto/core-library';
import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { AmountEntry } from '@/components/amount/AmountEntry';
import type { CryptoInputHandle } from '@/components/amount/CryptoInput';
import { NetworkIcon } from '@/components/networks/NetworkIcon';
import { Page } from '@/components/Page';
import { CalculatorRow } from '@/components/transaction/CalculatorRow';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import type { CurrencyNetwork } from '@/money/addresses/networks';
import { findAmountProblem, getAvailableToSend, getFeeWarningKey } from '@/money/addresses/transferAmount';
import { useRate } from '@/money/prices/usePrice';
import { useFeeFormat } from '@/money/useFeeFormat';
import { DIGITS_OF_COINS, useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector } from '@/store/selectors';
import { SendFormLoader } from '../components/SendFormLoader';
import { SendCryptoEvents, trackSend, trackSendView } from '../sendEvents';

const problemTextKeys = {
  minimum: 'the_min_amount_send_crypto_is',
  maximum: 'the_max_amount_send_crypto_is',
  balance: 'no_enough_balance',
} as const;

/** Screen for the amount to send to an address. */
export default function SendCryptoAmount() {
  const { currency, network } = useRouteParams('SendCryptoAmount');
  useNavigationHeaderTitle('enter_amount_to_send');
  useFocusEffect(
    useCallback(
      () =>
        trackSendView(SendCryptoEvents.VIEW_SEND_AMOUNT, {
          crypto_currency: currency,
          red_blockchain: network,
        }),
      [currency, network],
    ),
  );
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
  const destination = useRouteParams('SendCryptoAmount');
  const { currency } = destination;
  const amountInput = useRef<CryptoInputHandle>(null);
  const [typedAmount, setTypedAmount] = useState<string>();
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const rate = useRate(currency, localCurrency);

  const { fee } = networkInfo;
  const available = getAvailableToSend(balance, fee);
  const amount = toDecimal(typedAmount ?? '0');
  const problem =
    typedAmount === undefined
      ? undefined
      : findAmountProblem({ amount: typedAmount, network: networkInfo, source: { balance, fee } });
  const notice = getFeeWarningKey({ balance, fee });
  const isFeeTooHigh = notice === 'send_crypto_balance_insufficient_to_fee';
  const formatAmount = (value: string) => format({ value, currency });

  const handleUseAll = () => {
    trackSend(SendCryptoEvents.SELECT_SEND_AMOUNT_ALL_BALANCE, {
      crypto_amount: Number(available),
      crypto_currency: currency,
    });
    amountInput.current?.fillCrypto(available);
  };
  const handleContinue = () => {
    const amountToSend = amount.toFixed(DIGITS_OF_COINS);
    trackSend(SendCryptoEvents.SELECT_SEND_AMOUNT_CONTINUE, {
      crypto_currency: currency,
      red_blockchain: networkInfo.network.code,
      crypto_amount: amountToSend,
    });
    navigationService.navigate('SendCryptoConfirm', { ...destination, amount: amountToSend });
  };

  return (
    <Page>
      <AmountEntry
        entry={amountInput}
        defaultIsFiatMode={false}
        cryptoTicker={currency}
        conversionRate={rate?.buy_rate}
        onValueChange={(_numbers, { crypto = '0' }) => setTypedAmount(crypto)}
      >
        <NorvelaButton
          testID="send-crypto-all-founds"
          buttonType="TEXT_LINK"
          buttonSize="SMALL"
          text={`${t('use_all_my_funds')} (${formatAmount(available)})`}
          onPress={handleUseAll}
        />
        {problem && (
          <TextView fontSize="BodyM" fontType="Bold" textColor="error" nativeProps={{ role: 'alert' }}>
            {t(problemTextKeys[problem.kind], {
              crypto: currency,
              amount: 'bound' in problem ? formatAmount(problem.bound) : typedAmount,
            })}
          </TextView>
        )}
        {notice ? (
          <TextView fontSize="BodyM" fontType="Bold" textColor={isFeeTooHigh ? 'error' : 'warning'}>
            {t(notice)}
          </TextView>
        ) : (
          <View style={[styles.network, styles.wrapping]}>
            <TextView fontSize="BodyM" textColor="neutralLight">
              {t('network_transfer_title')}:
            </TextView>
            <View style={styles.network}>
              <NetworkIcon of={networkInfo} size={18} />
              <TextView fontSize="BodyM" fontType="Bold">
                {networkInfo.network.name}
              </TextView>
            </View>
          </View>
        )}
        <View style={styles.costs}>
          <CalculatorRow {...getFeeRow({ fee: fee || '0', currency })} />
          <CalculatorRow
            text={t('send_total_to_debit')}
            value={formatAmount(amount.plus(toDecimal(fee)).toFixed())}
          />
        </View>
      </AmountEntry>
      <NorvelaButton
        testID="btn-send-crypto-amount"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={!amount.gt(0) || Boolean(problem) || isFeeTooHigh}
        onPress={handleContinue}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  network: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  wrapping: { flexWrap: 'wrap', justifyContent: 'center' },
  costs: { alignSelf: 'stretch', paddingHorizontal: Spacing.space8H },
});
