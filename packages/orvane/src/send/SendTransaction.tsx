import { NorvelaButton, NorvelaTag, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { host } from '../host';
import { FeeRows } from '../transactions/FeeRows';
import { FeeUnavailable } from '../transactions/FeeUnavailable';
import { AmountRow } from '../ui/AmountRow';
import { cleanName, formatMoney, formatNumber } from '../ui/formats';
import { TokenLogo } from '../ui/RemoteImage';
import { Screen } from '../ui/Screen';
import { SendingPage } from '../ui/SendingPage';
import { Destination } from './Destination';
import { getTokenPrice } from './sendModel';
import { TransactionBottomsheet } from './TransactionBottomsheet';
import { useSendTransaction } from './useSendTransaction';

/** Screen on which the customer enters the amount to send and chooses the network fee. */
export default function SendTransaction() {
  const { t } = useTranslation();
  const send = useSendTransaction();
  const { token, entry, sent } = send;
  const symbol = cleanName(token.symbol);

  if (send.isSending) return <SendingPage />;

  if (send.reloadBalances) {
    return (
      <Screen>
        <host.LoadError onRetry={send.reloadBalances} />
      </Screen>
    );
  }

  const formatTokens = (amount: string) => formatNumber(amount, { code: symbol });
  const formatDollars = (amount: string) => formatMoney(amount, 'USD');
  const isPriced = getTokenPrice(token) !== undefined;
  const balance = formatTokens(token.balance.amountFormated);
  const balanceInUsd = isPriced ? formatDollars(token.totalValue.amount) : undefined;
  const [mainBalance, otherBalance] = entry.isUSD ? [balanceInUsd, balance] : [balance, balanceInUsd];
  const hasMaxAmount = entry.isMax && sent?.units !== '0';
  const maxAmount = hasMaxAmount ? (entry.isUSD && sent?.usd) || sent?.amount : undefined;
  const convertedAmount = entry.isUSD
    ? sent && formatTokens(sent.amount)
    : sent?.usd && formatDollars(sent.usd);

  return (
    <Screen
      footer={
        <NorvelaButton
          testID="continue-trx-button"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('continue')}
          disabled={!send.canContinue}
          onPress={send.handleOnTransactionBottomsheet}
        />
      }
    >
      <View style={styles.row}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.grows}>
          {`${t('balance')}: ${mainBalance}${otherBalance ? ` (${otherBalance})` : ''}`}
        </TextView>
        {isPriced && (
          <NorvelaTag
            testID="send-unit"
            text={entry.isUSD ? 'USD' : symbol}
            status={entry.isUSD}
            onPress={send.handleOnPressTag}
          />
        )}
      </View>
      <AmountRow
        testID="send-amount"
        label={t('orvane_mobile_amount')}
        value={maxAmount ?? entry.value}
        onChange={send.handleOnSetValue}
        decimals={entry.isUSD ? 2 : token.decimals}
        unit={entry.isUSD ? 'USD' : symbol}
        icon={<TokenLogo uri={token.logo.url} symbol={symbol} size={24} />}
        action={
          <View>
            <NorvelaButton
              testID="orvane-send-transaction-max"
              buttonType="TEXT_LINK"
              buttonSize="SMALL"
              text={t('max').toUpperCase()}
              onPress={send.handleSetMaxValue}
            />
          </View>
        }
      />
      {send.error ? (
        <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
          {send.error}
        </TextView>
      ) : (
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {convertedAmount ? `≈ ${convertedAmount}` : ' '}
        </TextView>
      )}
      <Destination {...send} />
      {send.failure && <FeeUnavailable {...send.failure} />}
      {send.hasFee && (
        <FeeRows
          estimate={send.estimate}
          priority={send.selectedPriority}
          onChange={send.setSelectedPriority}
        />
      )}
      <TransactionBottomsheet {...send} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  grows: { flex: 1, minWidth: 0 },
});
