import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { createLatestRequest } from '@/api/latest';
import { navigationService } from '@/app/shared/navigation';
import { cleanInput } from '@/lib/core/strings';
import { isSendEnabled } from '@/money/addresses/networks';
import { useCurrencyNetworks } from '@/money/addresses/useAddresses';
import { checkDestination, UNCHECKED } from '@/money/addresses/verification';
import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { combineStates } from '@/money/resources/resourceState';
import { useChoice } from '@/money/resources/useChoice';
import { SendCryptoEvents, trackSend } from './sendEvents';
import { extractAddress, invoiceAmount, proposedNetwork, screenAfterAddress } from './sendModel';

/** State of the address screen: the address, the network, and the check whether coins can be sent there. */
export function useSendAddress(currency: string) {
  const { networks, state, retry } = useCurrencyNetworks(currency);
  const balanceInfo = useAvailableBalance(currency);
  const [code, setCode] = useChoice(networks && proposedNetwork(networks));
  const [address, setAddress] = useState('');
  const [memo, setMemo] = useState('');
  const [refusal, setRefusal] = useState<{ address: string; network?: string; code: string }>();
  const [isValidatingAddress, setValidating] = useState(false);
  /** Until the customer opens or closes the bottom sheet, it is open if there is more than one network. */
  const [wantsSheet, setWantsSheet] = useState<boolean>();

  // The chosen network may have been closed since. It stays chosen, because the address is meant for it.
  const chosen = networks?.find(({ network }) => network.code === code);
  // The result of a check is used only if the inputs haven't changed since and the customer is still on this
  // screen.
  const [checks] = useState(createLatestRequest);
  const forgetCheck = useCallback(() => {
    checks.forget();
    setValidating(false);
  }, [checks]);
  useFocusEffect(useCallback(() => forgetCheck, [forgetCheck]));
  const enter = (text: string) => {
    forgetCheck();
    setAddress(extractAddress(text, currency, code));
  };
  const isRefusalCurrent = refusal?.address === address && refusal.network === code;

  const onPressContinue = async () => {
    if (!chosen || !isSendEnabled(chosen) || isValidatingAddress || balanceInfo.balance === undefined) return;
    const { network } = chosen;
    trackSend(SendCryptoEvents.SELECT_SEND_CURRENCY_CONTINUE, {
      crypto_currency: currency,
      red_blockchain: network.code,
    });
    setValidating(true);
    const result = await checks.ask(() => checkDestination({ address, network: network.code }));
    if (!result.isLatest) return;
    setValidating(false);
    const verdict = result.response;
    if (!verdict.isValid) {
      setRefusal({ address, network: network.code, code: verdict.isResponseLost ? UNCHECKED : verdict.code });
      return;
    }
    setRefusal(undefined);
    const destination = { currency, network: network.code, address, memo: network.use_memo ? memo : '' };
    const amount = invoiceAmount(verdict.verification);
    const screen = screenAfterAddress(verdict.verification, chosen, balanceInfo.balance);
    if (screen === 'SendCryptoConfirm')
      navigationService.navigate(screen, { ...destination, amount: amount ?? '' });
    else navigationService.navigate(screen, destination);
  };

  return {
    /** Undefined until both the networks and the balance are known. */
    networks: balanceInfo.balance === undefined ? undefined : networks?.filter(({ send }) => send),
    chosen,
    isClosed: !chosen || !isSendEnabled(chosen),
    state: combineStates([state, balanceInfo.state]),
    retry: () => {
      if (!networks) retry();
      balanceInfo.retry();
    },
    address,
    onChangeAddress: (text: string) => enter(cleanInput(text)),
    onBarCodeRead: enter,
    memo,
    setMemo: (text: string) => {
      forgetCheck();
      setMemo(text);
    },
    /** The code of the refusal, for `refusalKeys`. */
    error: isRefusalCurrent ? refusal.code : undefined,
    isValidatingAddress,
    isSheetOpen: wantsSheet ?? (networks?.length ?? 0) > 1,
    closeSheet: () => setWantsSheet(false),
    onChangeNetWork: () => {
      enter('');
      setWantsSheet(true);
    },
    setSelectedNetworkCode: (selected: string) => {
      trackSend(SendCryptoEvents.SELECT_SEND_CURRENCY_RED_OPTION, {
        crypto_currency: currency,
        red_blockchain: selected,
      });
      setCode(selected);
      setWantsSheet(false);
    },
    onPressContinue,
  };
}
