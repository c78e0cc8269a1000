import { useFocusEffect } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useState } from 'react';
import { useGetNativeBalances } from '../core/balances';
import { COUNTRIES, isZurChain } from '../core/constants';
import { useUser } from '../core/user';
import { getWalletToken } from '../core/walletToken';
import type { ReceiveSheet } from '../deposit/ReceiveSheets';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { useMark } from '../prompts/useMark';
import { SEGMENT_EVENTS } from '../ui/events';
import { useRefresh } from '../ui/useRefresh';

/** Countries whose customers can buy a network's coin with their own currency. */
const SELLS_COINS: readonly string[] = [COUNTRIES.ARGENTINA, COUNTRIES.BRAZIL];

export function useHome() {
  const { selectedChain } = useUser();
  const { country = '' } = host.useCustomer();
  const { coins: held } = useGetNativeBalances();
  const cache = useQueryClient();
  const [receiveSheet, setReceiveSheet] = useState<ReceiveSheet>();
  // The prompt to buy coins is dismissed for each network separately.
  const dismissal = useMark(selectedChain.id, selectedChain.id);

  useFocusEffect(useCallback(() => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_DASHBOARD), []));
  // Loads the wallet token in advance, so that the first signature doesn't have to wait for it.
  useEffect(() => {
    getWalletToken({ isAhead: true });
  }, []);

  const sellsCoin = SELLS_COINS.includes(country);
  /** False while the balance isn't known. */
  const lacksCoin = sellsCoin && held === '0';
  return {
    selectedChain,
    isPartialChain: isZurChain(selectedChain.id),
    lacksCoin,
    /**
     * Whether to introduce the connection with sites. Customers who could buy coins for the fees, but have
     * none, don't see it.
     */
    canUseSites: !sellsCoin || (held !== undefined && held !== '0'),
    isNativeBottomsheetOpen: lacksCoin && dismissal.isSet === false,
    onCloseBottomsheet: dismissal.set,
    goToBuyNative: () => {
      dismissal.set();
      walletNavigation.open(SCREENS.CASH_IN_FIAT);
    },
    goToWCLanding: () => walletNavigation.open(SCREENS.WC_LANDING),
    receiveSheet,
    setReceiveSheet,
    /** Reloads everything that the dashboard shows. */
    pull: useRefresh(() => cache.refetchQueries({ type: 'active' })),
  };
}
