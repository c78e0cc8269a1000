import { Chip, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { SeeAll } from '@/components/SeeAll';
import { SingleLineText } from '@/components/SingleLineText';
import { formatPercent, withCurrencyCode } from '@/lib/core/numberFormats';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { UNKNOWN } from '@/money/amounts';
import { formatCardBalance } from '@/money/card/amounts';
import { useBalancesController, useCardBasicInfo } from '@/money/card/cardData';
import { ECardDetailStatus } from '@/money/card/cardStates';
import { balanceVisibleSelector } from '@/store/selectors';

const HIDDEN_AMOUNT = '****';

interface CardCurrencyRowProps {
  showBottomSheet: () => void;
  openCard: () => void;
}

/** The balance that the card pays with. If the card isn't active, a link to its screen is shown instead. */
export function CardCurrencyRow({ showBottomSheet, openCard }: CardCurrencyRowProps) {
  const { t } = useTranslation();
  const { mainCardStatus } = useCardBasicInfo();
  const { selectedCurrencyBalance, currency, localCurrency } = useBalancesController();
  const isVisible = useSelector(balanceVisibleSelector);
  const formatBalance = useFormatter(formatCardBalance);
  const formatCashback = useFormatter(formatPercent);
  const addCode = useFormatter(withCurrencyCode);

  if (mainCardStatus !== ECardDetailStatus.ACTIVE) {
    return (
      <SeeAll
        text={t('zelto_card_movement_details_primary_button')}
        testID="zelto-card-widget-medium-go-to-home-card"
        onPress={openCard}
      />
    );
  }
  const { amount, value }: ReturnType<typeof formatCardBalance> = selectedCurrencyBalance
    ? formatBalance(selectedCurrencyBalance, localCurrency)
    : { amount: addCode(UNKNOWN, currency) };
  const cashback = selectedCurrencyBalance?.cashback_percentage;

  return (
    <View>
      <Pressable
        accessibilityRole="button"
        onPress={showBottomSheet}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <SingleLineText fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {isVisible ? amount : addCode(HIDDEN_AMOUNT, currency)}
          </SingleLineText>
          {value && (
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {isVisible ? value : addCode(HIDDEN_AMOUNT, localCurrency)}
            </TextView>
          )}
        </View>
        {Boolean(cashback) && (
          <Chip size="Small" status="Info" icon iconName="Refund" title={formatCashback(cashback)} />
        )}
      </Pressable>
      <SeeAll
        text={t('products_zelto_card_dashboard_badge_change_currency_button')}
        testID="zelto-card-widget-change-currency-button"
        onPress={showBottomSheet}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 2 },
});
