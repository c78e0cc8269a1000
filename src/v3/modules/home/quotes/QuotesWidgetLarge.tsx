import {
  NorvelaButton,
  NorvelaDropDown,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  useTheme,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openRoute, openScreen } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { SectionTitle } from '@/components/SectionTitle';
import { SeeAll } from '@/components/SeeAll';
import { StaleMarketNotice } from '@/components/StaleMarketNotice';
import {
  formatAsPercentage,
  formatWithDecimals,
  getColorPorcentage,
  getVariationPricePorcent,
} from '@/money/market/formats';
import type { PairSummaryResponse } from '@/money/market/market';
import { useChangeColors } from '@/styles/useChangeColors';
import { ModuleItem } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName, type WidgetProps } from '../layout/moduleNames';
import { EventParams, Interaction, ModuleType } from '../services/homeEvents';
import { VisualMode } from './quotesModel';
import { useLastPrice, useQuotes } from './useQuotes';

const PAIR_SCREEN = 'ZeltoTradeCurrencyResume';

const MODES: readonly { mode: VisualMode; icon: NorvelaSvgName; titleKey: string }[] = [
  { mode: VisualMode.FAVORITE, icon: 'Favorite', titleKey: 'quotations_favorites' },
  { mode: VisualMode.NEWS, icon: 'NewReleases', titleKey: 'news' },
  { mode: VisualMode.VOLUME, icon: 'Leaderboard', titleKey: 'volume' },
];

const logQuotesEvent = (position: number, params: Record<string, string>) =>
  logEvent(
    actionEvent('select_module_zeltotrade_price_mode', {
      position,
      size: 'large',
      interaction: Interaction.Intern,
      module_type: ModuleType.Engagement,
      ...params,
    }),
  );

/** Widget with live prices of the trading market. */
export function QuotesWidgetLarge({ position }: WidgetProps) {
  const { t } = useTranslation();
  const { visualMode, setVisualMode, isLoading, isError, pairs, retry, setCurrentPair } = useQuotes();
  const [isPickerOpen, setPickerOpen] = useState(false);

  const openMarket = () => {
    logQuotesEvent(position, {
      currency_source: EventParams.BotonAll,
      currency_destination: EventParams.BotonAll,
    });
    openScreen('Trade');
  };
  const canOpenPair = isScreenAvailable(PAIR_SCREEN);
  const openPair = (pair: PairSummaryResponse) => {
    logQuotesEvent(position, { currency_source: pair.base, currency_destination: pair.quote });
    setCurrentPair(pair);
    // If the pair couldn't be set, because the data of its currencies is missing, the screen loads that first.
    openRoute({ name: PAIR_SCREEN, params: { pair_code: pair.pair.code } });
  };
  const handleSelectMode = (mode: VisualMode) => {
    setPickerOpen(false);
    setVisualMode(mode);
    logQuotesEvent(position, { mode_selected: mode });
  };

  return (
    <ModuleItem
      type="Large"
      isLoading={isLoading}
      error={{
        showError: !pairs,
        title: t('couldnt_load'),
        nameIcon: 'IllustrationError',
        onPressRetrieve: retry,
        eventParams: { position, moduleName: ModuleName.Quotes, errorType: ModuleErrorTypes.Backend },
      }}
      bottomSheetProps={{
        show: isPickerOpen,
        onClose: () => setPickerOpen(false),
        title: t('chose_visual_mode'),
        children: <ModeChoice selected={visualMode} onPress={handleSelectMode} />,
      }}
    >
      {isError && (
        <QuotesNotice
          picture="IllustrationError"
          text={t('couldnt_load')}
          buttonText={t('retry')}
          onPress={retry}
        />
      )}
      <View style={styles.head}>
        <SectionTitle style={styles.grows}>{t('quote_trade')}</SectionTitle>
        <TextView fontSize="BodyS" textColor="neutralLight">
          24hs
        </TextView>
        <NorvelaDropDown
          type="Icon"
          size="Medium"
          title={t('chose_visual_mode')}
          icon={(size, fill) => (
            <NorvelaSvg
              name={MODES.find(({ mode }) => mode === visualMode)?.icon}
              width={size}
              height={size}
              color={{ fill }}
            />
          )}
          isActive={isPickerOpen}
          onPress={() => setPickerOpen(true)}
        />
      </View>
      <StaleMarketNotice />
      {pairs?.map((pair) => (
        <QuotesItem
          key={pair.pair.code}
          data={pair}
          onPress={canOpenPair ? () => openPair(pair) : undefined}
        />
      ))}
      {pairs?.length === 0 && (
        <QuotesNotice
          picture="IllustrationEmptyStateQuotes"
          text={t('orvane_mobile_no_tokens_found_title')}
          buttonText={t('widget_zelto_trade_button_without_operations')}
          onPress={openMarket}
        />
      )}
      {Boolean(pairs?.length) && <SeeAll onPress={openMarket} />}
    </ModuleItem>
  );
}

function QuotesItem({ data, onPress }: { data: PairSummaryResponse; onPress?: () => void }) {
  const { base, quote, pair, unit_price_24h } = data;
  const price = useLastPrice(data);
  const variation = formatAsPercentage(getVariationPricePorcent(price, unit_price_24h));
  const changeColors = useChangeColors();
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      testID={`quote-${base}`}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.grows}>
        {base}
        <TextView fontSize="SubheadlineM" textColor="neutralLight">{`/${quote}`}</TextView>
      </TextView>
      <View>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Right">
          {formatWithDecimals(price, pair.decimal_places_quote, quote)}
        </TextView>
        <TextView
          fontSize="BodyS"
          fontType="Bold"
          textColor={changeColors[getColorPorcentage(variation) === 'error' ? 'loss' : 'gain']}
          textAlign="Right"
        >
          {variation}
        </TextView>
      </View>
    </Pressable>
  );
}

interface QuotesNoticeProps {
  picture: NorvelaSvgName;
  /** Translated, as is `buttonText`. */
  text: string;
  buttonText: string;
  onPress: () => void;
}

const QuotesNotice = ({ picture, text, buttonText, onPress }: QuotesNoticeProps) => (
  <View style={styles.notice}>
    <NorvelaSvg name={picture} width={80} height={80} />
    <TextView fontSize="BodyM">{text}</TextView>
    <NorvelaButton buttonType="SECONDARY" buttonSize="XSMALL" text={buttonText} onPress={onPress} />
  </View>
);

function ModeChoice({ selected, onPress }: { selected: VisualMode; onPress: (mode: VisualMode) => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <View role="radiogroup" aria-label={t('chose_visual_mode')}>
      {MODES.map(({ mode, icon, titleKey }) => (
        <Pressable
          key={mode}
          role="radio"
          aria-checked={mode === selected}
          onPress={() => onPress(mode)}
          style={styles.mode}
        >
          <NorvelaSvg name={icon} width={20} height={20} color={{ fill: theme.textColor.primary }} />
          <TextView fontSize="SubheadlineM" fontType={mode === selected ? 'Bold' : 'Regular'}>
            {t(titleKey)}
          </TextView>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H, marginBottom: Spacing.space8V },
  grows: { flex: 1 },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  notice: { alignItems: 'center', gap: Spacing.space8V, paddingVertical: Spacing.space8V },
  mode: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
});
