import { HeaderShownContext } from '@react-navigation/elements';
import { useIsFocused } from '@react-navigation/native';
import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import { use, useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { openRoute, openScreen } from '@/app/shared/navigation';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { setCurrentPair } from '@/money/market/tradeActions';
import { usePairsSummary } from '@/money/market/useMarket';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { useAppDispatch } from '@/store/useAppDispatch';
import { trackTrade, trackTradeView } from '../../account/tradeAccountEvents';
import { FilterAndSearchPairs } from '../pairs/FilterAndSearchPairs';
import { DelistingComponent } from './DelistingComponent';
import { HeaderPairsComponent } from './HeaderPairsComponent';
import { useRedirectIfPresentationShown } from './useRedirectIfPresentationShown';

/** The trading home screen, which lists all pairs with their prices. */
export default function ZeltoTradeOrderBook() {
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useAppDispatch();
  const { pairSummary } = usePairsSummary();
  // The tab has no header.
  const hasHeader = use(HeaderShownContext);
  useEntryRedirects();
  useEffect(() => trackTradeView('view_zeltotrade_home'), []);

  const handleSelectPair = (entry: PairSummary) => {
    trackTrade('select_zeltotrade_paircrypto', { pair_selected: entry.pair.code });
    dispatch(setCurrentPair(entry));
    openRoute({ name: 'ZeltoTradeCurrencyResume' });
  };
  return (
    <SafeAreaView edges={hasHeader ? [] : ['top']} style={styles.screen}>
      <HeaderPairsComponent />
      <DelistingComponent pairSummary={pairSummary} />
      <FilterAndSearchPairs handleSelectPair={handleSelectPair} />
    </SafeAreaView>
  );
}

/**
 * Opens the introduction to trading for new customers. Customers without an identity check are sent to the
 * screen that says what is missing.
 */
function useEntryRedirects(): void {
  const isFocused = useIsFocused();
  const validation = useValidationStatus();
  const { shouldShowPresentationModule } = useRedirectIfPresentationShown();

  const isPresentationDue = validation.isLoaded && validation.isFullValidated && shouldShowPresentationModule;
  const hasOpenedPresentation = useRef(false);
  useEffect(() => {
    // Customers who have already left this screen see the introduction when they return.
    if (!isFocused || !isPresentationDue || hasOpenedPresentation.current) return;
    hasOpenedPresentation.current = true;
    openRoute({ name: 'ZeltoTradePresentationTrade' });
  }, [isFocused, isPresentationDue]);

  const isBlocked = isFocused && validation.isLoaded && !validation.isFullValidated;
  useEffect(() => {
    if (!isBlocked) return;
    // Going back from the next screen must lead to the home screen, because this one would open it again.
    openScreen('Dashboard');
    openRoute({ name: 'ZeltoTradeCompleteValidation' });
  }, [isBlocked]);
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: theme.bg.base } });
