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

/** Where customers can buy a network's coin with their own currency. */
const SELLS_COINS: readonly string[] = [COUNTRIES.ARGENTINA, COUNTRIES.BRAZIL];

export function useHome() {
  const { selectedChain } = useUser();
  const { country = '' } = host.useCustomer();
  const { coins: held } = useGetNativeBalances();
  const cache = useQueryClient();
  const [receiveSheet, setReceiveSheet] = useState<ReceiveSheet>();
  // The prompt for coins is dismissed for each network by itself.
  const dismissal = useMark(selectedChain.id, selectedChain.id);

  useFocusEffect(useCallback(() => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_DASHBOARD), []));
  // Asked for early, so that the first signature needn't wait for it.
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
    /** Connecting sites is offered only to customers who have coins for the fees. */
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
    /** Everything that the panel shows. */
    pull: useRefresh(() => cache.refetchQueries({ type: 'active' })),
  };
}
