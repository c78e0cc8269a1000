import {
  NorvelaButton,
  NorvelaSkeleton,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { SingleLineText } from '@/components/SingleLineText';
import { balanceWalletSelectors, getKnownTotal } from '@/money/balances/balancesModel';
import { useTotals } from '@/money/balances/useTotals';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { ListedAccount } from '../../walletList';
import { EmptyBalance } from './EmptyBalance';

const TITLES = {
  wallet: 'balance_options_wallet_balance_title',
  defi: 'balance_options_defi_balance_title',
} as const;

/** Heading above the currencies of an account, with what the account is worth. */
export function AccountHeading({ account }: { account: ListedAccount }) {
  const { t } = useTranslation();
  const { data: balances } = useSelector(balanceWalletSelectors);
  const { referenceCurrency, state } = useTotals();
  const money = useMoneyFormat();
  const total = state === 'success' ? getKnownTotal(balances, account) : undefined;

  return (
    <View style={styles.heading}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t(TITLES[account])}
      </TextView>
      {state === 'loading' ? (
        <NorvelaSkeleton>
          <View style={styles.skeleton} />
        </NorvelaSkeleton>
      ) : (
        <SingleLineText fontSize="SubheadlineL" fontType="Bold" textAlign="Left">
          {money.amount({ amount: total, currency: referenceCurrency, isConverted: true })}
        </SingleLineText>
      )}
    </View>
  );
}

/** Shown in place of an account that couldn't be loaded, so that it doesn't look empty. */
export function AccountLoadError({ account }: { account: ListedAccount }) {
  const { t } = useTranslation();
  const { retry } = useTotals();
  return (
    <View style={styles.failure}>
      <View style={styles.failureTexts}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {t(TITLES[account])}
        </TextView>
        <TextView fontSize="BodyS" fontType="Bold" textColor="error" textAlign="Left">
          {t('balance_wallet_home_row_error_title')}
        </TextView>
      </View>
      <NorvelaButton
        buttonType="TEXT_LINK"
        buttonSize="SMALL"
        text={t('balance_wallet_home_error_button_retry')}
        onPress={retry}
      />
    </View>
  );
}

const receive = () => openRoute({ name: 'Receive' });

export function NoBalanceHelper() {
  const { t } = useTranslation();
  const actions = [
    { text: t('no_balance_helper_deposit_button_text'), onPress: receive },
    { text: t('no_balance_helper_receive_button_text'), onPress: receive },
  ];
  return (
    <EmptyBalance
      title={t('no_balance_helper_title')}
      text={t('no_balance_helper_description')}
      actions={isScreenAvailable('Receive') ? actions : []}
    />
  );
}

/** Shown for an empty wallet if all the money is invested. */
export function NoWalletBalance() {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  const { referenceCurrency } = useTotals();
  const money = useMoneyFormat();
  return (
    <View style={themedStyles.box}>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('no_wallet_balance_title')}
      </TextView>
      <TextView fontSize="DisplayM" fontType="Bold">
        {money.amount({ amount: 0, currency: referenceCurrency, always: true })}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('no_wallet_balance_description')}
      </TextView>
      {isScreenAvailable('Receive') && (
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="LARGE"
          text={t('no_wallet_balance_button_text')}
          onPress={receive}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: Spacing.space24V, marginBottom: Spacing.space4V, gap: 2 },
  skeleton: { width: 140, height: 22, borderRadius: 6 },
  failure: { flexDirection: 'row', alignItems: 'center', marginTop: Spacing.space24V },
  failureTexts: { flex: 1, gap: 2 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    box: {
      alignItems: 'center',
      gap: Spacing.space8V,
      marginTop: Spacing.space24V,
      padding: Spacing.space20H,
      borderWidth: 1,
      borderRadius: 18,
      borderColor: theme.stroke.neutralLighter,
    },
  });
