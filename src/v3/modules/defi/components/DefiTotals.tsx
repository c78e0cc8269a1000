import {
  Card,
  NorvelaButton,
  NorvelaSvg,
  SliderIndicator,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { useSelector } from 'react-redux';
import { balanceVisible } from '@/api/actions/balanceActions';
import { CurrencySelector } from '@/components/currencies/CurrencySelector';
import { SingleLineText } from '@/components/SingleLineText';
import { balanceWalletSelectors } from '@/money/balances/balancesModel';
import { useTotals } from '@/money/balances/useTotals';
import { investmentsSelector } from '@/money/yields/useDefi';
import { useDefiMoney } from '@/money/yields/useDefiMoney';
import { accountCurrencySelector, balanceVisibleSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useChangeColors } from '@/styles/useChangeColors';
import { useCalculateAccumulatedProfit } from '../useCalculateAccumulatedProfit';
import { ExplanationButton } from './ExplanationButton';

/** In points. Part of the window's width that a card leaves free, so that the other card is partly visible. */
const CONTAINER_PADDING = 77;
const GAP = 12;

const headerCards = [
  { id: 'header-1', Content: TotalBalance },
  { id: 'header-2', Content: AccumulatedProfit },
];

/** Pager with two cards: the total of the customer's investments, and what they have earned. */
export function DefiTotals() {
  const { width } = useWindowDimensions();
  const cardWidth = width - CONTAINER_PADDING;
  const scrollX = useSharedValue(0);
  // The dots expect pages as wide as the window, but the second card is reached earlier.
  const onScroll = useAnimatedScrollHandler(({ contentOffset, contentSize, layoutMeasurement }) =>
    scrollX.set((contentOffset.x / (contentSize.width - layoutMeasurement.width)) * width),
  );
  return (
    <View>
      <SliderIndicator
        data={headerCards}
        scrollX={scrollX}
        onScroll={onScroll}
        keyExtractor={({ id }) => id}
        snapToInterval={cardWidth + GAP}
        style={layout.slider}
        contentContainerStyle={layout.cards}
        renderItem={({ item: { Content } }) => (
          <Card disabledOnPress style={[layout.card, { width: cardWidth }]}>
            <Content />
          </Card>
        )}
      />
    </View>
  );
}

function TotalBalance() {
  const { t } = useTranslation();
  const money = useDefiMoney();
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
  const { ownFiat } = useDefiMoney();
  const changeColors = useChangeColors();
  const { money, reference, total, totalInReference } = useCalculateAccumulatedProfit();
  return (
    <LabelledAmount
      title={t('zelto_defi_dashboard_card_header_title_2')}
      explanation={t('zelto_defi_dashboard_tooltip_title_2')}
      equality={reference === money ? undefined : ownFiat({ value: total, currency: money })}
    >
      <SingleLineText
        fontSize="DisplayM"
        fontType="Bold"
        textAlign="Left"
        textColor={changeColors.gain}
        style={shrinks}
      >
        {ownFiat({ value: totalInReference, currency: reference, hasCode: true })}
      </SingleLineText>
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

const shrinks = { flexShrink: 1, minWidth: 0 };

const layout = StyleSheet.create({
  /** Cancels the page's margin, so that the other card is visible up to the edge. */
  slider: { marginRight: -Spacing.space20H },
  cards: { gap: GAP, paddingRight: Spacing.space20H },
  card: { minHeight: 110, borderRadius: 12 },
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
