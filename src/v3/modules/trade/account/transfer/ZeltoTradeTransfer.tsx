import { Alert, Loader, NorvelaButton, Spacing } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useInfoHeader } from '@/app/shared/screens/useInfoHeader';
import { InfoSheet } from '@/components/InfoSheet';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { useGetCurrencyData } from '@/money/market/useMarket';
import { DelistingComponent } from '../../market/home/DelistingComponent';
import { trackTrade, trackTradeView } from '../tradeAccountEvents';
import { LimitSheet } from './LimitSheet';
import { TransferBalanceCard } from './TransferBalanceCard';
import { SEGMENT_EVENTS_TRADE_HEADER_TRANSFER as EVENTS } from './transferEvents';
import { useTransfer } from './useTransfer';
import { WalletsCard } from './WalletsCard';

/** Screen for transfers between the wallet and the trading account, which are instant and free of charge. */
export default function ZeltoTradeTransfer() {
  const { t } = useTranslation();
  const transfer = useTransfer();
  // Loads the market's data about its currencies, which the delisting notices need.
  useGetCurrencyData();
  const [isInfoVisible, setInfoVisible] = useState(false);
  const [isLimitVisible, setLimitVisible] = useState(false);
  const explanation = t('zeltotrade_transfer_bottomsheet_title');
  useInfoHeader({
    title: t('zeltotrade_transfer_title'),
    label: explanation,
    onPress: () => {
      trackTrade(EVENTS.INFO);
      setInfoVisible(true);
    },
  });
  useEffect(() => trackTradeView(EVENTS.VIEW_ZELTOTRADE_TRANSFER), []);

  if (transfer.state !== 'success') return <LoadingOrError state={transfer.state} retry={transfer.retry} />;
  const { remaining } = transfer;
  const isLimitReached = remaining === 0;
  return (
    <Page>
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <WalletsCard {...transfer} />
        <TransferBalanceCard {...transfer} />
        {transfer.balance && (
          <View style={styles.notices}>
            <DelistingComponent currency={transfer.balance.currency} />
          </View>
        )}
        {remaining !== undefined && (
          <Alert
            hideClose
            showAction
            widthAlert="100%"
            alertType={isLimitReached ? 'Error' : 'Info'}
            titleText={t(
              isLimitReached ? 'zeltotrade_raised_limit' : 'zeltotrade_remaining_transactions_title',
            )}
            subtitle={
              isLimitReached
                ? undefined
                : t('zeltotrade_remaining_transactions', { remaining, count: remaining })
            }
            actionName={t('validation_pep_know_more')}
            onPressAction={() => setLimitVisible(true)}
          />
        )}
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('zeltotrade_transfer_button_text')}
        testID="btn-trade-transfer-screen"
        disabled={!transfer.canTransfer}
        onPress={transfer.send}
      />
      {transfer.isPending && <Loader />}
      <InfoSheet
        isVisible={isInfoVisible}
        onClose={() => setInfoVisible(false)}
        title={explanation}
        text={t('zeltotrade_transfer_bottomsheet_text')}
      />
      <LimitSheet transfer={transfer} isVisible={isLimitVisible} onClose={() => setLimitVisible(false)} />
    </Page>
  );
}

const styles = StyleSheet.create({
  /** From edge to edge of the screen. */
  notices: { marginHorizontal: -Spacing.space20H },
  content: { gap: Spacing.space16V, paddingVertical: Spacing.space16V },
});
