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
import { type CurrencyNetwork, networkName } from '@/money/addresses/networks';
import { availableToSend, feeNotice, findAmountProblem } from '@/money/addresses/transferAmount';
import { useRate } from '@/money/prices/usePrice';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector } from '@/store/selectors';
import { SendFormLoader } from '../components/SendFormLoader';
import { SendCryptoEvents, trackSend, trackSendView } from '../sendEvents';

const problemTexts = {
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
      {(record, balance) => <Entry record={record} balance={balance} />}
    </SendFormLoader>
  );
}

function Entry({ record, balance }: { record: CurrencyNetwork; balance: string }) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { getFeeRow } = useFeeFormat('SEND');
  const destination = useRouteParams('SendCryptoAmount');
  const { currency } = destination;
  const entry = useRef<CryptoInputHandle>(null);
  const [typed, setTyped] = useState<string>();
  const [worth, setWorth] = useState<string>();
  const money = useSelector(accountCurrencySelector) ?? '';
  const rate = useRate(currency, money);

  const { fee } = record;
  const available = availableToSend(balance, fee);
  const amount = toDecimal(typed ?? '0');
  const problem =
    typed === undefined
      ? undefined
      : findAmountProblem({ amount: typed, network: record, pays: { balance, fee } });
  const notice = feeNotice({ balance, fee });
  const isFeeTooHigh = notice === 'send_crypto_balance_insufficient_to_fee';
  const formatAmount = (value: string) => format({ value, currency });
  const eventParams = { crypto_currency: currency, red_blockchain: record.network.code };

  return (
    <Page>
      <AmountEntry
        entry={entry}
        defaultIsFiatMode={false}
        cryptoTicker={currency}
        conversionRate={rate?.buy_rate}
        onValueChange={(_numbers, { crypto = '0', money }) => {
          setTyped(crypto);
          setWorth(money);
        }}
      >
        <NorvelaButton
          testID="send-crypto-all-founds"
          buttonType="TEXT_LINK"
          buttonSize="SMALL"
          text={`${t('use_all_my_funds')} (${formatAmount(available)})`}
          onPress={() => {
            trackSend(SendCryptoEvents.SELECT_SEND_AMOUNT_ALL_BALANCE, {
              crypto_amount: Number(available),
              crypto_currency: currency,
            });
            entry.current?.fillCrypto(available);
          }}
        />
        {problem && (
          <TextView fontSize="BodyM" fontType="Bold" textColor="error" nativeProps={{ role: 'alert' }}>
            {t(problemTexts[problem.kind], {
              crypto: currency,
              amount: 'bound' in problem ? formatAmount(problem.bound) : typed,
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
              <NetworkIcon of={record} size={18} />
              <TextView fontSize="BodyM" fontType="Bold">
                {networkName(record)}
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
        onPress={() => {
          const sent = amount.toFixed(8);
          trackSend(SendCryptoEvents.SELECT_SEND_AMOUNT_CONTINUE, { ...eventParams, crypto_amount: sent });
          navigationService.navigate('SendCryptoConfirm', { ...destination, amount: sent, worth });
        }}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  network: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  wrapping: { flexWrap: 'wrap', justifyContent: 'center' },
  costs: { alignSelf: 'stretch', paddingHorizontal: Spacing.space8H },
});
