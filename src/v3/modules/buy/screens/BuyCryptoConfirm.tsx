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
import { TransactionCalculator } from '@/components/transaction/TransactionCalculator';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { useBuyCryptoConfirm } from '../useBuyCryptoConfirm';

/** Screen on which the customer confirms a purchase at a guaranteed price. */
export default function BuyCryptoConfirm() {
  const { t } = useTranslation();
  const purchase = useBuyCryptoConfirm();
  const { quote, deadline, requestPrice } = purchase;
  useNavigationHeaderTitle('confirm_buy_for');

  // While a failed request is repeated, the screen stays, so that its buttons don't come and go.
  const isRequestingPrice = purchase.isFetching && purchase.error === undefined;
  if (purchase.isCreating || isRequestingPrice) return <Loader />;
  if (!purchase.fees) return <LoadingOrError {...purchase.loadState} />;
  const isError = purchase.error !== undefined && !purchase.isFetching;
  /** The price on the screen has expired, and a new one couldn't be loaded. */
  const needsRetry = isError && quote !== undefined;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <PurchaseAmounts purchase={purchase} isError={isError} />
        {quote && (
          <QuoteCountdown
            deadline={deadline}
            error={needsRetry ? t('buy_crypto_create_promise_error') : undefined}
          />
        )}
      </ScrollView>
      <NorvelaButton
        terms={deadline}
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t(needsRetry ? 'try_again' : 'buy')}
        disabled={!deadline && !needsRetry}
        testID="btn-buy-crypto-confirm-continue"
        onPress={needsRetry ? requestPrice : purchase.confirmBuy}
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

interface PurchaseAmountsProps {
  purchase: ReturnType<typeof useBuyCryptoConfirm>;
  isError: boolean;
}

/** What the customer pays and receives. Until there is a price, a spinner or an error. */
function PurchaseAmounts({ purchase, isError }: PurchaseAmountsProps) {
  const { t } = useTranslation();
  const { format, price } = useMoneyFormat();
  const { getCostRows } = useFeeFormat('BUY');
  const { quote, costs, amount, currency, money, alternative } = purchase;

  if (!quote || !costs) {
    if (isError)
      return <LoadError reason={t('buy_crypto_create_promise_error')} onRetry={purchase.requestPrice} />;
    return (
      <View style={styles.loader}>
        <Loader />
      </View>
    );
  }

  const formatMoney = (value: string) => format({ value, currency: money });
  return (
    <View style={[styles.amounts, !purchase.deadline && styles.expired]}>
      <AmountBox
        image
        ticker={currency}
        amount={format({ value: costs.crypto, currency, withTicker: false })}
        conversion={formatMoney(costs.rest)}
      />
      <Card disabledOnPress style={styles.rows}>
        <TransactionCalculator
          details={[{ text: t('amount_to_pay'), value: formatMoney(amount) }, ...getCostRows({ fee: costs })]}
          result={{ text: t('total_to_receive'), value: formatMoney(costs.rest) }}
        />
      </Card>
      {alternative && (
        <AlternativeFee
          currency={alternative.currency}
          balance={purchase.feeCoinBalance}
          isEnough={alternative.isEnough}
          isEnabled={purchase.activeFeeZLT}
          onChange={purchase.onSetActiveFeeZLT}
        />
      )}
      <PriceLine ticker={currency} price={price(quote.buy_rate, money)} isGuaranteed />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: Spacing.space16V, paddingBottom: 8 },
  amounts: { gap: Spacing.space16V },
  expired: { opacity: 0.5 },
  rows: { padding: 16 },
  loader: { minHeight: 300 },
});
