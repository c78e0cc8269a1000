import { BottomSheet, Card, NorvelaSkeleton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { LoadError } from '@/components/LoadError';
import { SingleLineText } from '@/components/SingleLineText';
import { DashboardBlock } from '../components/DashboardBlock';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { SelectCurrencyCashback } from './SelectCurrencyCashback';
import { useCardCashbackSelectedList } from './useCardCashbackSelectedList';
import { type CashbackCurrency, useZeltoCardCurrency } from './useZeltoCardCurrency';

/** Dashboard block with the currency that the card pays with, and the currency of the cashback. */
export const SelectCurrencyCard = memo(function SelectCurrencyCard() {
  const { t, currency, selectedCurrencyCashbackData, setSelectedCurrencyCashbackData } =
    useZeltoCardCurrency();
  const { data, isLoading, isError, refetch, mutate } = useCardCashbackSelectedList();
  const [isListOpen, setListOpen] = useState(false);

  const handleSelect = async (option: CashbackCurrency) => {
    setListOpen(false);
    setSelectedCurrencyCashbackData(option);
    await mutate(option.currency_code);
    // Ends the optimistic update, unless the customer has selected another currency meanwhile.
    setSelectedCurrencyCashbackData((latest) => (latest === option ? undefined : latest));
  };

  if (isLoading) return <SelectCurrencyCardSkeleton />;

  return (
    <DashboardBlock>
      <View style={styles.tiles}>
        <Tile
          caption={t('products_zelto_card_dashboard_module_change_currency')}
          ticker={currency}
          testID="card-change-currency-of-payment-button"
          onPress={() => {
            logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_CURRENCY_OF_PAYMENT);
            navigationService.navigate('CurrencyOfPaymentCard');
          }}
        />
        <Tile
          caption={t('products_zelto_card_dashboard_module_change_cashback')}
          ticker={selectedCurrencyCashbackData.currency_code}
          testID="card-change-cashback-currency-of-payment-open-bottom-sheet"
          // With a single currency there is nothing to select. After an error, the list has a retry button.
          onPress={isError || data.length > 1 ? () => setListOpen(true) : undefined}
        />
      </View>
      <BottomSheet
        isList
        show={isListOpen}
        onClose={() => setListOpen(false)}
        title={t('zelto_card_selector_change_currency_cashback_title')}
      >
        {isError ? (
          <View style={styles.unloaded}>
            <LoadError onRetry={refetch} />
          </View>
        ) : (
          <SelectCurrencyCashback
            data={data}
            selectedCashbackCurrency={selectedCurrencyCashbackData}
            onSelect={handleSelect}
          />
        )}
      </BottomSheet>
    </DashboardBlock>
  );
});

interface TileProps {
  caption: string;
  ticker: string;
  testID: string;
  onPress?: () => void;
}

/** A currency with its caption. Disabled without `onPress`. */
function Tile({ caption, ticker, testID, onPress }: TileProps) {
  const { theme } = useTheme();
  return (
    <Card onPress={onPress} testID={testID} style={styles.tile}>
      <SingleLineText fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {caption}
      </SingleLineText>
      <View style={styles.currency}>
        <CachedCoinImage currency={ticker} width={20} height={20} />
        <TextView
          fontSize="SubheadlineM"
          fontType="Bold"
          textAlign="Left"
          textColor={onPress ? 'neutralDark' : 'disabled'}
          nativeProps={{ 'aria-disabled': !onPress }}
          style={styles.ticker}
        >
          {ticker}
        </TextView>
        <NorvelaSvg
          name="ChevronRight"
          width={12}
          height={12}
          color={{ fill: theme.textColor[onPress ? 'primary' : 'disabled'] }}
        />
      </View>
    </Card>
  );
}

function SelectCurrencyCardSkeleton() {
  return (
    <DashboardBlock>
      <NorvelaSkeleton>
        <View style={styles.tiles}>
          <View style={styles.skeleton} />
          <View style={styles.skeleton} />
        </View>
      </NorvelaSkeleton>
    </DashboardBlock>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: Spacing.space16H },
  tile: { flex: 1, marginHorizontal: 0, padding: 16, gap: Spacing.space8V },
  currency: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  ticker: { flex: 1 },
  unloaded: { height: 180 },
  skeleton: { flex: 1, height: 76, borderRadius: 18 },
});
