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
  const { nativeBalances } = useGetNativeBalances();
  const cache = useQueryClient();
  const [receiveSheet, setReceiveSheet] = useState<ReceiveSheet>();
  // A network of its own, so its mark is its own id.
  const dismissal = useMark(selectedChain.id, selectedChain.id);

  useFocusEffect(useCallback(() => host.screen(SEGMENT_EVENTS.VIEW_ORVANE_DASHBOARD), []));
  // The first signature needn't wait for it.
  useEffect(() => {
    getWalletToken();
  }, []);

  const sellsCoin = SELLS_COINS.includes(country);
  const held = nativeBalances?.[0]?.balance.amount;
  /** Only when it is certain. */
  const lacksCoin = sellsCoin && held === '0';
  return {
    selectedChain,
    isPartialChain: isZurChain(selectedChain.id),
    lacksCoin,
    /** Sites are for those who can pay their fees: nobody hears of them before that is known. */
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
