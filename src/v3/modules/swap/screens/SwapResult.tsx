import { Spacing, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { Congrats, type CongratsButton, NO_BUTTON } from '@/components/results/Congrats';
import { TransactionOutcome } from '@/components/results/TransactionOutcome';
import { getSimplifiedTransactionStatus } from '@/money/transactions/resultModel';
import { splitPair } from '@/money/transactions/transactionModel';
import { useResultTexts } from '@/money/transactions/useResultTexts';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { Transaction } from '@/store/slices/transactions';
import { SwapResultEvents, trackSwap } from '../swapEvents';

/** Result screen of a swap, or of a purchase or sale that was settled with the customer's balance. */
export default function SwapResult() {
  const { id } = useRouteParams('SwapResult');
  return (
    <TransactionOutcome id={id}>{(transaction) => <Result transaction={transaction} />}</TransactionOutcome>
  );
}

const withTracking = (event: string, handlePress: () => void) => () => {
  trackSwap(event, { txn_type: 'SWAP' });
  handlePress();
};

function Result({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const texts = useResultTexts(transaction);
  const resultKind = getSimplifiedTransactionStatus(transaction.status);
  const { id, txn_type } = transaction;
  useEffect(() => {
    logEvent({ segmentView: { name: SwapResultEvents.View_trade_complete, params: { txn_type } } });
  }, [txn_type]);

  const { goHome, goBack } = navigationService;
  const { credited } = getSides(transaction);

  const createHomeButton = (event?: string): CongratsButton => ({
    show: true,
    text: resultKind === 'ERROR' ? texts.secondary : texts.primary,
    testID: 'btn-swap-result-home',
    onPress: event ? withTracking(event, goHome) : goHome,
  });
  const createAgainButton = (text: string, event?: string): CongratsButton => ({
    show: true,
    text,
    testID: 'btn-swap-result-again',
    onPress: event ? withTracking(event, goBack) : goBack,
  });
  const detailButton: CongratsButton = {
    show: isScreenAvailable('ActivityClass'),
    text: t('see_detail'),
    testID: 'btn-swap-result-detail',
    onPress: withTracking(SwapResultEvents.Select_trade_complete_details, () =>
      navigationService.openOverHome({ name: 'ActivityClass', params: { id } }),
    ),
  };
  const buttons = {
    SUCCESS: {
      primaryButton: createHomeButton(SwapResultEvents.Select_trade_complete_home),
      secondaryButton: createAgainButton(texts.secondary, SwapResultEvents.Select_trade_complete_trade_again),
      tertiaryButton: detailButton,
    },
    ERROR: {
      primaryButton: createAgainButton(texts.primary),
      secondaryButton: createHomeButton(),
      tertiaryButton: NO_BUTTON,
    },
    PENDING: { primaryButton: createHomeButton(), secondaryButton: NO_BUTTON, tertiaryButton: NO_BUTTON },
  }[resultKind];

  return (
    <Congrats
      status={resultKind}
      title={texts.title}
      subtitle={texts.subtitle}
      additionalInfo={resultKind === 'SUCCESS' ? { text: format(credited) } : undefined}
      detail={{ showCardContent: resultKind === 'SUCCESS', CardContent: <Sides transaction={transaction} /> }}
      {...buttons}
    />
  );
}

/**
 * Returns the amount taken from the customer's balance and the amount added to it, each with its currency.
 */
function getSides(transaction: Transaction) {
  const { txn_type, amount, crypto_amount } = transaction;
  const { base, quote } = splitPair(transaction);
  const coins = { value: crypto_amount, currency: base };
  const money = { value: amount, currency: quote };
  return txn_type === 'BUY' ? { debited: money, credited: coins } : { debited: coins, credited: money };
}

function Sides({ transaction }: { transaction: Transaction }) {
  const { format } = useMoneyFormat();
  const { debited, credited } = getSides(transaction);
  return (
    <View style={styles.sides}>
      <CachedCoinImage currency={debited.currency} width={30} height={30} />
      <CachedCoinImage currency={credited.currency} width={30} height={30} style={styles.second} />
      <View style={styles.amounts}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
          {format({ ...debited, dropsZeros: true })}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {format({ ...credited, dropsZeros: true })}
        </TextView>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sides: { flex: 1, flexDirection: 'row', alignItems: 'center', padding: Spacing.space8V },
  second: { marginLeft: -8 },
  amounts: { flex: 1, marginLeft: 12, gap: 2 },
});
