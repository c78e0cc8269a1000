import {
  type FontSizeName,
  HeaderBar,
  HeaderButton,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { HeaderLeftComponent } from '@/app/shared/screens/ScreenHeader';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { setCurrentPair } from '@/money/market/tradeActions';
import { usePairFavorite } from '@/money/market/useMarket';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SEGMENT_EVENTS_TRADE_CREATE_ORDER as events } from '../../account/orders/orderEvents';
import { trackTrade } from '../../account/tradeAccountEvents';
import { useLiveSummary } from '../useLiveSummary';
import { Variation } from '../Variation';
import { BottomSheetCoins } from './BottomSheetCoins';

interface PairHeaderProps {
  currentPair: PairSummary;
  /** Button that opens the other screen of the pair: the chart or the order form. */
  otherScreen?: { icon: NorvelaSvgName; label: string; onPress: () => void };
  /** Whether only the back button is shown. */
  isLoading?: boolean;
}

const NARROW_SCREEN_WIDTH = 360;

/** Header with the current pair, its price change, and a selector for other pairs. */
export function PairHeader({ currentPair, otherScreen, isLoading = false }: PairHeaderProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useAppDispatch();
  const [isPickerOpen, setPickerOpen] = useState(false);
  const { base, quote, pair } = currentPair;
  const { width } = useWindowDimensions();
  const maxBaseLength = width < NARROW_SCREEN_WIDTH ? 3 : 5;
  const fontSize = base.length > maxBaseLength ? 'BodyS' : 'BodyM';

  const handleSelectPair = (entry: PairSummary) => {
    trackTrade('select_zeltotrade_paircrypto', { pair_selected: entry.pair.code });
    setPickerOpen(false);
    dispatch(setCurrentPair(entry));
  };

  return (
    <HeaderBar
      title={`${base}/${quote}`}
      left={<HeaderLeftComponent iconName="ChevronLeft" onPress={navigationService.goBack} />}
      right={
        !isLoading && (
          <View style={layout.buttons}>
            <FavoriteButton key={pair.code} pairCode={pair.code} />
            {otherScreen && (
              <HeaderButton
                name={otherScreen.icon}
                size={20}
                fill={theme.textColor.primary}
                aria-label={otherScreen.label}
                testID="pair-other-screen"
                onPress={otherScreen.onPress}
                style={layout.button}
              />
            )}
          </View>
        )
      }
    >
      {!isLoading && (
        <View style={layout.middle}>
          <Pressable
            role="button"
            aria-expanded={isPickerOpen}
            testID="pair-switch"
            hitSlop={4}
            onPress={() => {
              trackTrade(events.SELECT_ZELTOTRADE_CREATE_ORDER_PAIR, { pair_selected: pair.code });
              setPickerOpen(true);
            }}
            style={({ pressed }) => [styles.pill, pressed && layout.pressed]}
          >
            <CachedCoinImage currency={base} picture={pair.base.icon} width={22} height={22} />
            <TextView fontSize={fontSize} fontType="Bold" nativeProps={{ numberOfLines: 1 }}>
              {`${base}/${quote}`}
            </TextView>
            <NorvelaSvg
              name={isPickerOpen ? 'ChevronUp' : 'ChevronDown'}
              width={12}
              height={12}
              color={{ fill: theme.textColor.neutralDarker }}
            />
          </Pressable>
          <LiveVariation currentPair={currentPair} fontSize={fontSize} />
        </View>
      )}
      <BottomSheetCoins
        show={isPickerOpen}
        onClose={() => setPickerOpen(false)}
        handleSelectPair={handleSelectPair}
      />
    </HeaderBar>
  );
}

/** A component of its own, so that a new price doesn't render the whole header again. */
function LiveVariation({ currentPair, fontSize }: { currentPair: PairSummary; fontSize: FontSizeName }) {
  const { last_transaction_unit_price, unit_price_24h } = useLiveSummary(currentPair);
  return <Variation price={last_transaction_unit_price} reference={unit_price_24h} fontSize={fontSize} />;
}

/** Button that marks a pair as a favourite, with an optimistic update. */
function FavoriteButton({ pairCode }: { pairCode: string }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { favoritePairs, saveFavorites, removeFavorites } = usePairFavorite();
  /** Undefined unless a change is being saved. */
  const [optimisticFavorite, setOptimisticFavorite] = useState<boolean>();
  const isFavorite = optimisticFavorite ?? favoritePairs.includes(pairCode);

  const handleToggle = async () => {
    setOptimisticFavorite(!isFavorite);
    if (isFavorite) await removeFavorites(pairCode);
    else await saveFavorites(pairCode);
    setOptimisticFavorite(undefined);
  };

  return (
    <HeaderButton
      name={isFavorite ? 'FavoriteCircle' : 'Favorite'}
      size={20}
      fill={theme.textColor.primary}
      aria-label={t(isFavorite ? 'remove_favorite' : 'add_favorite')}
      testID="pair-favorite"
      disabled={optimisticFavorite !== undefined}
      onPress={handleToggle}
      style={layout.button}
    />
  );
}

const layout = StyleSheet.create({
  buttons: { flexDirection: 'row' },
  /** Narrow enough for two buttons to leave room for the pair on a small phone. */
  button: { width: 38 },
  middle: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 6,
      height: 36,
      paddingHorizontal: 8,
      borderWidth: 1,
      borderRadius: 24,
      borderColor: theme.stroke.neutralLighter,
    },
  });
