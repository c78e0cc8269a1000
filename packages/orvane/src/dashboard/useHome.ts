import { useFocusEffect } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { useGetNativeBalances } from '../core/balances';
import { COUNTRIES_WITH_PURCHASES, isZurChain } from '../core/constants';
import { useUser } from '../core/user';
import { getWalletAccessToken } from '../core/walletAccessToken';
import type { ReceiveSheet } from '../deposit/ReceiveSheets';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { useDismissal } from '../prompts/useDismissal';
import { SEGMENT_EVENTS } from '../ui/events';

/** State and actions of the wallet's dashboard. */
export function useHome() {
  const { selectedChain } = useUser();
  const { country = '' } = host.useCustomer();
  const { coins: coinBalance } = useGetNativeBalances();
  const cache = useQueryClient();
  const [receiveSheet, setReceiveSheet] = useState<ReceiveSheet>();
  // The prompt to buy coins is dismissed for each network separately.
  const dismissal = useDismissal(selectedChain.id, selectedChain.id);

  useFocusEffect(useCallback(() => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_DASHBOARD), []));
  // Loads the wallet token in advance, so that the first signature doesn't have to wait for it.
  useEffect(() => {
    getWalletAccessToken({ isPrefetch: true });
  }, []);

  const canBuyCoins = COUNTRIES_WITH_PURCHASES.includes(country);
  const isBalanceLoaded = coinBalance !== undefined;
  const hasNoCoins = canBuyCoins && coinBalance === '0';
  return {
    selectedChain,
    isPartialChain: isZurChain(selectedChain.id),
    /** Whether to offer the network's coin, because the customer has none. */
    hasNoCoins,
    /**
     * The introduction to connecting the wallet with sites is hidden while the network's coin is offered,
     * since the customer couldn't pay any network fees yet.
     */
    shouldIntroduceSites: !canBuyCoins || (isBalanceLoaded && !hasNoCoins),
    isNativeBottomsheetOpen: hasNoCoins && dismissal.isSet === false,
    onCloseBottomsheet: dismissal.set,
    goToBuyNative: () => {
      dismissal.set();
      walletNavigation.open(SCREENS.CASH_IN_FIAT);
    },
    goToWCLanding: () => walletNavigation.open(SCREENS.WC_LANDING),
    receiveSheet,
    setReceiveSheet,
    /** Reloads everything that the dashboard shows. */
    refresh: () => cache.refetchQueries({ type: 'active' }),
  };
}
