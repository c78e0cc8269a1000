import { BottomSheet, NorvelaBanner, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { requireValidation } from '@/app/shared/validationPrompt';
import { SingleLineText } from '@/components/SingleLineText';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { balanceWalletSelectors } from '@/money/balances/balancesModel';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SEGMENT_EVENTS_BALANCE_WALLET_LIST as EVENTS } from '../../services/balanceEvents';
import type { ListedAccount } from '../../walletList';
import { EmptyBalance } from './EmptyBalance';
import { ListFooter } from './ListFooter';

const TITLES = {
  wallet: 'balance_wallet_list_available_amount',
  defi: 'balance_wallet_list_defi_available_amount',
} as const;

/** Heading that tells what an account is worth and what its money can be used for. */
export function BalanceWalletListHeaderTitle({ account }: { account: ListedAccount }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const money = useMoneyFormat();
  const { isCodeFirst } = useNumberFormat();
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  const { data: balances } = useSelector(balanceWalletSelectors);

  const { summary, config } = balances[account] ?? {};
  const currency = config?.reference_currency_symbol;
  const title = t(TITLES[account]);
  const code = (
    <TextView fontSize="BodyM" fontType="Bold">
      {currency}
    </TextView>
  );

  return (
    <View style={styles.heading}>
      <View style={styles.title}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" isHeading>
          {title}
        </TextView>
        {account === 'defi' && (
          <Pressable role="button" aria-label={title} hitSlop={14} onPress={() => setExplanationOpen(true)}>
            <NorvelaSvg name="Info" width={16} height={16} color={{ fill: theme.textColor.neutralLight }} />
          </Pressable>
        )}
      </View>
      <View style={styles.total} testID={`wallet-list-total-${account}`}>
        {isCodeFirst && code}
        <SingleLineText fontSize="DisplayM" fontType="Bold" textAlign="Left" style={styles.amount}>
          {money.amount({ amount: summary?.total_reference_currency, currency, numbersOnly: true })}
        </SingleLineText>
        {!isCodeFirst && code}
      </View>
      {account === 'defi' && (
        <BottomSheet
          show={isExplanationOpen}
          onClose={() => setExplanationOpen(false)}
          accessibilityLabel={title}
        >
          <TextView fontSize="BodyM">{t('balance_wallet_list_bottom_sheet_info_title')}</TextView>
        </BottomSheet>
      )}
    </View>
  );
}

const deposit = () => {
  logEvent(actionEvent(EVENTS.SELECT_BALANCE_WALLET_CASH_IN));
  openRoute({ name: 'CashInMethods' });
};

export function BalanceWalletListEmpty() {
  const { t } = useCountryTranslation();
  const dispatch = useAppDispatch();

  const openReceive = () => openRoute({ name: 'SelectCryptoDashboard', params: { action: 'RECEIVE' } });
  const receive = () => {
    logEvent(actionEvent(EVENTS.SELECT_BALANCE_WALLET_RECEIVE));
    dispatch(requireValidation('full', openReceive));
  };

  return (
    <EmptyBalance
      title={t('balance_wallet_empty_title')}
      text={t('balance_wallet_empty_subtitle')}
      actions={[
        { text: t('balance_wallet_empty_button_first_title'), onPress: deposit },
        { text: t('balance_wallet_empty_button_second_title'), onPress: receive },
      ]}
    />
  );
}

/** Shown in the list of an empty wallet, with a button to deposit money. */
export function BalanceWalletListEmptyWallet() {
  const { t } = useCountryTranslation();
  return (
    <View style={styles.emptyWallet}>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('balance_wallet_empty_subtitle')}
      </TextView>
      <ListFooter
        text={t('balance_wallet_empty_button_first_title')}
        iconName="ChevronRight"
        onPress={() => openRoute({ name: 'CashInMethods' })}
      />
    </View>
  );
}

const openDefi = () => {
  logEvent(actionEvent(EVENTS.SELECT_BALANCE_WALLET_DEFI));
  openRoute({ name: 'Defi' });
};

/** Opens DeFi: a banner if the customer has no investments yet (`isOffer`), otherwise a link. */
export function DefiLink({ isOffer }: { isOffer: boolean }) {
  const { t } = useTranslation();
  if (!isScreenAvailable('Defi')) return null;
  if (!isOffer) {
    return (
      <View style={styles.link}>
        <ListFooter
          text={t('balance_wallet_list_defi_footer_bottom_title')}
          iconName="ChevronRight"
          onPress={openDefi}
        />
      </View>
    );
  }
  return (
    <NorvelaBanner
      type="WalletThree"
      title={t('balance_wallet_list_defi_footer_banner_title')}
      icon={() => <NorvelaSvg name="OnboardingDefi" width={60} height={60} />}
      titleTextProps={{ nativeProps: { numberOfLines: 3 } }}
      handleOnPress={openDefi}
      style={styles.banner}
    />
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: Spacing.space24V, marginBottom: Spacing.space8V, gap: Spacing.space4V },
  title: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  total: { flexDirection: 'row', alignItems: 'baseline', gap: Spacing.space8H },
  amount: { flexShrink: 1 },
  emptyWallet: { alignItems: 'center', gap: Spacing.space8V, paddingVertical: Spacing.space16V },
  link: { alignItems: 'flex-end' },
  banner: { marginTop: Spacing.space16V },
});
