import type { TradeCosts } from '@zelto/core-library';
import { Card, Loader, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { useScreenNetwork, useUser } from '../core/user';
import { host } from '../host';
import { useWalletParams } from '../navigation/walletNavigation';
import { NetworkIcon } from '../networks/NetworkIcon';
import { ExplanationSheet } from '../ui/ExplanationSheet';
import { formatMoney } from '../ui/formats';
import { LabelledValue } from '../ui/LabelledValue';
import { Screen } from '../ui/Screen';
import { calculateCashIn } from './cashInModel';
import { useCashIn } from './useCashIn';
import { useCashInTerms } from './useCashInTerms';

/** Confirmation screen of a coin purchase, with the money spent, the fees and the coins that will arrive. */
export default function CashInFiatConfirm() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { selectedChain } = useUser();
  const { isOtherNetwork } = useScreenNetwork();
  const { address } = useGetAccount();
  const { amount } = useWalletParams('CashInFiatConfirm');
  const { currency, terms, areFresh, fetchFees, isLoading, isError, retry } = useCashInTerms({
    isLive: true,
  });
  const { isPending, cashIn } = useCashIn({
    value: terms && !isOtherNetwork ? [terms.commission, terms.fee.fee] : undefined,
    fetchFresh: fetchFees,
  });
  const formatPrice = host.usePriceFormatter();
  const [isExplanationOpen, setIsExplanationOpen] = useState(false);

  if (!terms) {
    return <Screen>{isLoading ? <Loader /> : <host.LoadError onRetry={retry} />}</Screen>;
  }
  const { rate, commission, fee } = terms;
  const { symbol } = selectedChain;
  const purchase = calculateCashIn({ amount, commission, networkFee: fee.fee, rate, currency });
  const canConfirm = !purchase.isEmpty && address !== undefined && !isOtherNetwork && areFresh;
  const formatFiat = (fiatAmount: string) => formatMoney(fiatAmount, currency);
  const coinsToReceive = host.formatAmountWithCode(purchase.totalInCoins, symbol);
  const costRows: TradeCosts<{ text: string; value: string }> = {
    fee: {
      text: `${t('wallet_commission')} (${host.formatPercent(commission)})`,
      value: formatFiat(purchase.walletCommission),
    },
  };

  const openExplanation = () => setIsExplanationOpen(true);
  const handleConfirm = () =>
    cashIn({
      movement: {
        secondFactor: 'always',
        body: {
          amount,
          gateway: 'balance',
          gateway_data: {},
          txn_type: 'BUY',
          currency_pair: `${symbol}_${currency}`,
          alternative_fee: false,
          auto_send: { address_to: address, network: fee.network, network_fee: fee.fee },
        },
      },
      // Doesn't say how many coins arrive: the price may change while the one-time code is typed.
      getSuccess: () => ({
        subtitle: t('orvane_mobile_cashin_under_way', { coin: symbol, money: formatFiat(amount) }),
      }),
    });

  return (
    <Screen
      footer={
        <NorvelaButton
          buttonType="SEMANTIC_CONFIRMATION"
          testID="confirm-cash-in-orvane"
          text={t('confirm')}
          disabled={!canConfirm || isPending}
          terms={[rate, commission, fee.fee]}
          onPress={handleConfirm}
        />
      }
    >
      <View style={styles.total}>
        <NetworkIcon network={selectedChain} size={32} />
        <View style={styles.texts}>
          <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left">
            {coinsToReceive}
          </TextView>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {formatFiat(purchase.total)}
          </TextView>
        </View>
      </View>
      <Card disabledOnPress style={styles.card}>
        <View style={styles.swap}>
          <TextView fontSize="BodyM" fontType="Bold">
            {currency}
          </TextView>
          <NorvelaSvg name="ArrowRight" width={16} height={16} color={{ fill: theme.textColor.primary }} />
          <NetworkIcon network={selectedChain} size={24} />
        </View>
        <TextView fontSize="BodyS" textAlign="Left">
          {t('orvane_mobile_cashin_confirm_info', { coin: symbol, chain: selectedChain.name })}
        </TextView>
        <LabelledValue
          text={t('uma_confirm_txn_cotization')}
          value={`${host.formatAmountWithCode('1', symbol)} = ${formatPrice(rate, currency)}`}
        />
      </Card>
      {purchase.isEmpty && (
        <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
          {t('orvane_mobile_cashin_empty')}
        </TextView>
      )}
      {isError && <host.LoadError onRetry={retry} />}
      <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" isHeading>
        {t('commission_details')}
      </TextView>
      <LabelledValue text={t('amount_used')} value={formatFiat(amount)} />
      {Object.values(costRows).map((row) => (
        <LabelledValue key={row.text} {...row} onHelp={openExplanation} />
      ))}
      <LabelledValue
        text={t('network_fee')}
        value={host.formatAmountWithCode(fee.fee, symbol)}
        worth={formatFiat(purchase.networkFeeInFiat)}
        onHelp={openExplanation}
      />
      <LabelledValue text={t('total_to_receive')} value={coinsToReceive} worth={formatFiat(purchase.total)} />
      <ExplanationSheet
        testID="commission-information"
        isOpen={isExplanationOpen}
        onClose={() => setIsExplanationOpen(false)}
        title={t('orvane_mobile_cashin_commission_title')}
        text={t('orvane_mobile_cashin_commission_subtitle')}
      />
      {isPending && <Loader />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  total: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  texts: { flex: 1, gap: 2 },
  card: { gap: Spacing.space12V },
  swap: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
});
