import {
  BottomSheet,
  Card,
  Loader,
  NorvelaSvg,
  Spacing,
  Switch,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { CardCurrencyList } from '@/components/card/CardCurrencyList';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { SingleLineText } from '@/components/SingleLineText';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { UNKNOWN } from '@/money/amounts';
import { formatCardBalance } from '@/money/card/amounts';
import { cardActions } from '@/money/card/cardActions';
import { CARD_CREDIT, DefaultFormattedBalance } from '@/money/card/cardData';
import { cardResources } from '@/money/card/cardResources';
import { useResources } from '@/money/resources/useResources';
import type { CardBalance } from '@/store/slices/card';
import { useAppDispatch } from '@/store/useAppDispatch';
import { CardLoadError } from '../components/CardLoadError';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { useHideToastOnUnmount } from '../services/useHideToastOnUnmount';
import { useLoadCard } from '../services/useLoadCard';
import { CurrencyOfPaymentBottomSheetEmpty } from './CurrencyOfPaymentBottomSheetEmpty';
import { useZeltoCardCurrency } from './useZeltoCardCurrency';

/**
 * Screen on which the customer selects the balance that the card pays with, and whether other balances are
 * used if the selected balance is too low.
 */
export default function CurrencyOfPaymentCard() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const themedStyles = useThemeAwareObject(createStyles);
  useScreenTitle(t('card_currency_of_payment_screen_title'));
  const { isLoading, retry } = useLoadCard();
  useResources(cardResources.balances);
  useHideToastOnUnmount();
  const [isSelectorOpen, setSelectorOpen] = useState(false);
  /** The currency that the bottom sheet about an empty balance shows, even while it closes. */
  const [emptyCurrency, setEmptyCurrency] = useState<string>();
  const [isEmptyBalanceOpen, setEmptyBalanceOpen] = useState(false);

  const handleSelect = ({ currency, amount_in_local_currency }: CardBalance) => {
    setSelectorOpen(false);
    if (amount_in_local_currency === 0) {
      setEmptyCurrency(currency);
      setEmptyBalanceOpen(true);
      return undefined;
    }
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_CHANGE_CURRENCY);
    return dispatch(cardActions.selectCurrency(currency));
  };

  if (retry) return <CardLoadError onRetry={retry} onBack={() => navigationService.goBack()} />;
  if (isLoading) {
    return (
      <View style={themedStyles.page}>
        <Loader />
      </View>
    );
  }
  return (
    <ScrollView style={themedStyles.page} contentContainerStyle={styles.content}>
      <MainCurrency isOpen={isSelectorOpen} onPress={() => setSelectorOpen(true)} />
      <BackupCurrency />
      <BottomSheet
        isList
        show={isSelectorOpen}
        onClose={() => setSelectorOpen(false)}
        title={t('zelto_card_selector_change_currency_title')}
      >
        <CardCurrencyList onSelect={handleSelect} />
      </BottomSheet>
      <BottomSheet
        show={isEmptyBalanceOpen}
        onClose={() => setEmptyBalanceOpen(false)}
        title={t('products_section_zelto_card_change_currency_modal_title')}
      >
        <CurrencyOfPaymentBottomSheetEmpty
          selectedCurrency={emptyCurrency ?? ''}
          handleDismiss={() => setEmptyBalanceOpen(false)}
        />
      </BottomSheet>
    </ScrollView>
  );
}

/** The balance that the card pays with. A press opens the list of balances. */
function MainCurrency({ isOpen, onPress }: { isOpen: boolean; onPress: () => void }) {
  const { theme } = useTheme();
  const { t, currency, selectedCurrencyData, localCurrency, areBalancesLoaded } = useZeltoCardCurrency();
  const formatBalance = useFormatter(formatCardBalance);
  const addCode = useFormatter(withCurrencyCode);

  const balance = selectedCurrencyData ?? { ...DefaultFormattedBalance, currency };
  const { amount, value } = areBalancesLoaded
    ? formatBalance(balance, localCurrency)
    : { amount: addCode(UNKNOWN, currency) };

  return (
    <Card onPress={onPress} testID="card-currency-of-payment-card-open-bottom-sheet">
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
        {t('card_currency_of_payment_card_title')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('card_currency_of_payment_card_subtitle')}
      </TextView>
      <View style={styles.balance}>
        <CachedCoinImage currency={currency} width={32} height={32} />
        <View style={styles.grow}>
          <SingleLineText fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {amount}
          </SingleLineText>
          {value && (
            <SingleLineText fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {value}
            </SingleLineText>
          )}
        </View>
        <NorvelaSvg
          name={isOpen ? 'ChevronUp' : 'ChevronDown'}
          width={14}
          height={14}
          color={{ fill: theme.textColor.primary }}
        />
      </View>
    </Card>
  );
}

/** Switch that lets the card use other balances if the selected balance is too low. */
function BackupCurrency() {
  const { theme } = useTheme();
  const { t, currency, secondaryPayment, handleSetSecondaryCurrency } = useZeltoCardCurrency();
  const [isHelpOpen, setHelpOpen] = useState(false);
  /**
   * Number of refused changes, used as part of the switch's key. The switch keeps its own position, so it has
   * to be remounted after a refusal.
   */
  const [refusalCount, setRefusalCount] = useState(0);
  // The card's own credit can't be combined with other balances.
  const isUnavailable = currency === CARD_CREDIT;

  const handleToggle = async (isEnabled: boolean) => {
    const isAccepted = await handleSetSecondaryCurrency(isEnabled);
    if (!isAccepted) setRefusalCount((count) => count + 1);
  };

  return (
    <Card disabledOnPress>
      <View style={styles.heading}>
        <TextView
          fontSize="SubheadlineM"
          fontType="Bold"
          textAlign="Left"
          nativeProps={{ numberOfLines: 1 }}
          style={styles.shrink}
        >
          {t('card_currency_of_payment_card_tertiary_title')}
        </TextView>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('card_currency_of_payment_card_tooltip_title_bottom')}
          hitSlop={12}
          testID="card-currency-of-payment-button-other-currency-tooltip"
          onPress={() => setHelpOpen(true)}
        >
          <NorvelaSvg name="Help" width={20} height={20} color={{ fill: theme.textColor.primary }} />
        </Pressable>
      </View>
      <View style={styles.choice}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.grow}>
          {t('card_currency_of_payment_card_tertiary_subtitle')}
        </TextView>
        <Switch
          key={`${isUnavailable} ${refusalCount}`}
          accessibilityLabel={t('card_currency_of_payment_card_tertiary_title')}
          testID="card-currency-of-payment-switch-other-currency"
          defaultValue={secondaryPayment && !isUnavailable}
          disabled={isUnavailable}
          onValueChange={handleToggle}
        />
      </View>
      {isUnavailable && (
        <View style={styles.notice}>
          <NorvelaSvg name="Alert" width={16} height={16} color={{ fill: theme.textColor.error }} />
          <View style={styles.grow}>
            <TextView fontSize="BodyM" fontType="Bold" textColor="error" textAlign="Left">
              {t('card_currency_of_payment_card_tertiary_disabled_title')}
            </TextView>
            <TextView fontSize="BodyM" textColor="error" textAlign="Left">
              {t('card_currency_of_payment_card_tertiary_disabled_subtitle')}
            </TextView>
          </View>
        </View>
      )}
      <BottomSheet
        show={isHelpOpen}
        onClose={() => setHelpOpen(false)}
        testID="card-currency-of-payment-bottom-sheet-other-currency-close"
        title={t('card_currency_of_payment_card_tooltip_title_bottom')}
      >
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.paragraph}>
          {t('card_currency_of_payment_card_tooltip_subtitle_bottom')}
        </TextView>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.paragraph}>
          {t('card_currency_of_payment_card_tooltip_footer_bottom')}
        </TextView>
      </BottomSheet>
    </Card>
  );
}

const styles = StyleSheet.create({
  content: { padding: Spacing.space24H, gap: Spacing.space16V },
  grow: { flex: 1 },
  shrink: { flexShrink: 1 },
  balance: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    marginTop: Spacing.space16V,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space16H,
    marginTop: Spacing.space8V,
  },
  notice: { flexDirection: 'row', gap: Spacing.space8H, marginTop: Spacing.space12V },
  paragraph: { marginBottom: Spacing.space8V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
