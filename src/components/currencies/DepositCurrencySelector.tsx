import { Card, NorvelaDropDown, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { use, useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { UNKNOWN } from '@/money/amounts';
import { depositCurrencySelector } from '@/store/selectors';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { DepositCurrencyContext, type DepositCurrencySelectorSource } from './depositCurrencyContext';
import { DepositCurrencySelectorEvents, DepositCurrencySelectorEventsParams } from './depositCurrencyEvents';

const CHANGE_ICON_SIZE = 16;

const DepositCurrencySelectorType = { Full: 'full', DropDown: 'dropDown' } as const;

interface DepositCurrencySelectorProps {
  type?: (typeof DepositCurrencySelectorType)[keyof typeof DepositCurrencySelectorType];
  source: DepositCurrencySelectorSource;
  /** If false, the choice isn't saved: the screen keeps it in `selected` and sends it with other data. */
  sendDataBack?: boolean;
  selected?: string;
  /**
   * Called when the customer chooses a currency. With `sendDataBack`, only if the account's currency changes
   * while the sheet is still open.
   */
  onSelectedCurrency?: (choice: { currency: string }) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Shows the currency into which deposits are converted, and opens the bottom sheet to change it. */
export function DepositCurrencySelector({
  type = DepositCurrencySelectorType.Full,
  source,
  sendDataBack = true,
  selected,
  onSelectedCurrency,
  containerStyle,
}: DepositCurrencySelectorProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const sheet = use(DepositCurrencyContext);
  const accountCurrency = useSelector(depositCurrencySelector);
  const currency = (sendDataBack ? accountCurrency : selected) ?? '';
  const isOpen = sheet.depositCurrencyBottomSheetIsVisible;

  const reportSelection = (newCurrency: string) => onSelectedCurrency?.({ currency: newCurrency });
  const reportAccountChange = useEffectEvent((newCurrency: string) => {
    if (sendDataBack && newCurrency && isOpen) reportSelection(newCurrency);
  });
  useEffect(() => reportAccountChange(currency), [currency]);

  const openSheet = () => {
    const params = { [DepositCurrencySelectorEventsParams.CurrencySelect]: currency, source };
    logEvent(actionEvent(DepositCurrencySelectorEvents.SelectModalDepositCurrencyOption, params));
    const ownChoice = sendDataBack ? undefined : { selected: currency, onSelect: reportSelection };
    sheet.showDepositCurrencyBottomSheet(source, ownChoice);
  };

  const dropDown = (
    <NorvelaDropDown
      type="Default"
      size="Small"
      testID="dropdown-cash-in-methods-change-deposit-currency"
      title={currency || UNKNOWN}
      icon={(size) => <CachedCoinImage currency={currency} width={size} height={size} />}
      isActive={isOpen}
      onPress={openSheet}
    />
  );
  if (type === DepositCurrencySelectorType.DropDown) {
    return <View style={[styles.row, containerStyle]}>{dropDown}</View>;
  }
  return (
    <Card style={containerStyle}>
      <View style={styles.row}>
        <NorvelaSvg
          name="CurrencyExchange"
          width={CHANGE_ICON_SIZE}
          height={CHANGE_ICON_SIZE}
          color={{ fill: theme.textColor.primary }}
        />
        <TextView fontSize="SubheadlineM" textColor="neutralDark" textAlign="Left" style={styles.title}>
          {t('deposit_currency_title')}
        </TextView>
        {dropDown}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  title: { flex: 1 },
});
