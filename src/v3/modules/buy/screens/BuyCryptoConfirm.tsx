import { Card, Loader, NorvelaButton, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AmountBox } from '@/components/amount/AmountBox';
import { PriceLine } from '@/components/amount/PriceLine';
import { LoadError } from '@/components/LoadError';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { AlternativeFee } from '@/components/quotes/AlternativeFee';
import { QuoteCountdown } from '@/components/quotes/QuoteCountdown';
import { CalculatorRow } from '@/components/transaction/CalculatorRow';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { useBuyCryptoConfirm } from '../useBuyCryptoConfirm';

/** Screen on which the customer confirms a purchase at a promised price. */
export default function BuyCryptoConfirm() {
  const { t } = useTranslation();
  const { format, price } = useMoneyFormat();
  const { getFeeRow } = useFeeFormat('BUY');
  useNavigationHeaderTitle('confirm_buy_for');
  const purchase = useBuyCryptoConfirm();
  const { promise, amounts, amount, currency, money, fees, alternative, paidIn } = purchase;
  if (purchase.isCreating) return <Loader />;
  if (!fees) return <LoadingOrError {...purchase.loadState} />;

  const inMoney = (value: string) => format({ value, currency: money });
  const arriving = paidIn ? amounts?.alternative : amounts;
  const isError = purchase.error !== undefined && !purchase.isAsking;
  /** The price on the screen has expired, and a new one couldn't be loaded. */
  const isStuck = isError && promise !== undefined;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        {promise && amounts && arriving ? (
          <View style={[styles.priced, !purchase.deadline && styles.old]}>
            <AmountBox
              image
              ticker={currency}
              amount={format({ value: arriving.crypto, currency, withTicker: false })}
              conversion={inMoney(arriving.received)}
            />
            <Card disabledOnPress style={styles.rows}>
              <CalculatorRow text={t('amount_to_pay')} value={inMoney(amount)} />
              <CalculatorRow
                {...getFeeRow(paidIn ?? { percentage: fees.fee, fee: amounts.fee, currency: money })}
              />
              <CalculatorRow text={t('total_to_receive')} value={inMoney(arriving.received)} />
            </Card>
            {alternative && (
              <AlternativeFee
                currency={alternative.currency}
                balance={alternative.balance}
                isEnough={alternative.isEnough}
                isEnabled={purchase.activeFeeZLT}
                onChange={purchase.onSetActiveFeeZLT}
              />
            )}
            <PriceLine ticker={currency} price={price(promise.buy_rate, money)} isGuaranteed />
          </View>
        ) : isError ? (
          <LoadError reason={t('buy_crypto_create_promise_error')} onRetry={purchase.askPrice} />
        ) : (
          <View style={styles.loader}>
            <Loader />
          </View>
        )}
        {promise && (
          <QuoteCountdown
            deadline={purchase.deadline}
            error={isStuck ? t('buy_crypto_create_promise_error') : undefined}
          />
        )}
      </ScrollView>
      <NorvelaButton
        terms={purchase.deadline}
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t(isStuck ? 'error_handler_action' : 'buy')}
        disabled={!purchase.deadline && !isStuck}
        testID="btn-buy-crypto-confirm-continue"
        onPress={isStuck ? purchase.askPrice : purchase.confirmBuy}
      />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('cancel')}
        testID="btn-buy-crypto-confirm-cancel"
        onPress={purchase.cancelBuy}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: Spacing.space16V, paddingBottom: 8 },
  priced: { gap: Spacing.space16V },
  old: { opacity: 0.5 },
  rows: { gap: 4, padding: 16 },
  loader: { minHeight: 300 },
});
