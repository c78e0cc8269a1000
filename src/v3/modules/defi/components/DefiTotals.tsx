import {
  Card,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { balanceVisible } from '@/api/actions/balanceActions';
import { CurrencySelector } from '@/components/currencies/CurrencySelector';
import { SingleLineText } from '@/components/SingleLineText';
import { balanceWalletSelectors } from '@/money/balances/balancesModel';
import { useTotals } from '@/money/balances/useTotals';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { investmentsSelector } from '@/money/yields/useDefi';
import { accountCurrencySelector, balanceVisibleSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useCalculateAccumulatedProfit } from '../useCalculateAccumulatedProfit';
import { ExplanationButton } from './ExplanationButton';
import { LiveYield } from './LiveYield';

/** Card with the total of the customer's investments and with their yields, which grow every second. */
export function DefiTotals() {
  const styles = useThemeAwareObject(createStyles);
  return (
    <Card disabledOnPress style={styles.card}>
      <TotalBalance />
      <View style={styles.line} />
      <AccumulatedProfit />
    </Card>
  );
}

function TotalBalance() {
  const { t } = useTranslation();
  const money = useMoneyFormat();
  const { state, referenceCurrency, retry } = useTotals();
  const localCurrency = useSelector(accountCurrencySelector);
  const { data } = useSelector(balanceWalletSelectors);
  const hasInvestments = useSelector(investmentsSelector).length > 0;

  // If the customer has no investments, the balances may lack the part about DeFi. The total is 0 then.
  const summary = data.defi?.summary ?? { total_reference_currency: '0', total_fiat: '0' };
  const hasDefiTotal = data.defi ? Boolean(data.defi.success) : !hasInvestments;
  const isLoaded = state === 'success' && hasDefiTotal;
  const isError = state === 'error' || (state === 'success' && !hasDefiTotal);

  return (
    <LabelledAmount
      title={t('zelto_defi_dashboard_card_header_title_1')}
      explanation={t('zelto_defi_dashboard_tooltip_title_1')}
      headerAction={<CurrencySelector event="select_profile_reference_currency" />}
      equality={
        referenceCurrency === localCurrency
          ? undefined
          : money.amount({ amount: isLoaded ? summary.total_fiat : undefined, currency: localCurrency })
      }
    >
      <SingleLineText fontSize="DisplayM" fontType="Bold" textAlign="Left" style={shrinks}>
        {money.amount({
          amount: isLoaded ? summary.total_reference_currency : undefined,
          currency: referenceCurrency,
          isConverted: true,
        })}
      </SingleLineText>
      {isError ? (
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="SMALL"
          text={t('balance_wallet_home_error_button_retry')}
          testID="btn-defi-total-retry"
          onPress={retry}
        />
      ) : (
        <HideAmountsButton />
      )}
    </LabelledAmount>
  );
}

function AccumulatedProfit() {
  const { t } = useTranslation();
  const { ownFormat } = useMoneyFormat();
  const { money, reference, total, totalInReference, perSecond } = useCalculateAccumulatedProfit();
  return (
    <LabelledAmount
      title={t('zelto_defi_dashboard_card_header_title_2')}
      explanation={t('zelto_defi_dashboard_tooltip_title_2')}
      equality={reference === money ? undefined : ownFormat({ value: total, currency: money })}
    >
      <LiveYield amount={totalInReference} perSecond={perSecond} currency={reference} />
    </LabelledAmount>
  );
}

interface LabelledAmountProps {
  title: string;
  explanation: string;
  /** Shown at the right end of the title. */
  headerAction?: ReactNode;
  /** The same amount in the customer's local currency. */
  equality?: string;
  children: ReactNode;
}

const LabelledAmount = ({ title, explanation, headerAction, equality, children }: LabelledAmountProps) => (
  <View style={layout.figure}>
    <View style={layout.head}>
      <View style={layout.title}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={shrinks}>
          {title}
        </TextView>
        <ExplanationButton title={title} text={explanation} />
      </View>
      {headerAction}
    </View>
    <View style={layout.amount}>{children}</View>
    {equality && (
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {`≈ ${equality}`}
      </TextView>
    )}
  </View>
);

/**
 * Button that hides or shows the customer's amounts. The payment card and the Web3 wallet have buttons of
 * their own.
 */
export function HideAmountsButton() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const dispatch = useAppDispatch();
  const isVisible = useSelector(balanceVisibleSelector);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t(isVisible ? 'balance_hide_amounts' : 'balance_show_amounts')}
      testID="btn-dash-balance-visible"
      hitSlop={12}
      onPress={() => dispatch(balanceVisible(!isVisible))}
    >
      <NorvelaSvg
        name={isVisible ? 'Eye' : 'EyeCrossed'}
        width={22}
        height={22}
        color={{ fill: theme.textColor.neutralLight }}
      />
    </Pressable>
  );
}

const shrinks = { flexShrink: 1 };

const layout = StyleSheet.create({
  figure: { gap: 4 },
  head: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
  },
  title: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  amount: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { gap: Spacing.space12V },
    line: { height: 1, backgroundColor: theme.stroke.neutralLighter },
  });
