import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { createLatestRequest } from '@/api/latest';
import { navigationService } from '@/app/shared/navigation';
import { cleanInput } from '@/lib/core/strings';
import { isSendEnabled } from '@/money/addresses/networks';
import { useCurrencyNetworks } from '@/money/addresses/useAddresses';
import { checkDestination, TRY_AGAIN_ERROR } from '@/money/addresses/verification';
import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { combineStates } from '@/money/resources/resourceState';
import { useChoice } from '@/money/resources/useChoice';
import { SendCryptoEvents, trackSend } from './sendEvents';
import { extractAddress, getDefaultNetworkCode, getInvoiceAmount, getScreenAfterAddress } from './sendModel';

/** State of the address screen: the address, the network, and the check whether coins can be sent there. */
export function useSendAddress(currency: string) {
  const { networks, state, retry } = useCurrencyNetworks(currency);
  const balanceInfo = useAvailableBalance(currency);
  const [networkCode, setNetworkCode] = useChoice(networks && getDefaultNetworkCode(networks));
  const [address, setAddress] = useState('');
  const [memo, setMemo] = useState('');
  const [refusal, setRefusal] = useState<{ address: string; network?: string; code: string }>();
  const [isValidatingAddress, setValidating] = useState(false);
  /** Undefined until the customer opens or closes the bottom sheet. */
  const [isSheetRequested, setSheetRequested] = useState<boolean>();

  const sendable = networks?.filter(({ send }) => send);
  // Undefined unless the chosen network is listed. No other one takes its place: the address is meant for it.
  const chosen = sendable?.find(({ network }) => network.code === networkCode);
  const hasSeveralNetworks = (networks?.length ?? 0) > 1;
  const isRefusalCurrent = refusal?.address === address && refusal.network === networkCode;

  // The result of a check is used only if the inputs haven't changed since and the customer is still on this
  // screen.
  const [latestCheck] = useState(createLatestRequest);
  const cancelCheck = useCallback(() => {
    latestCheck.forget();
    setValidating(false);
  }, [latestCheck]);
  useFocusEffect(useCallback(() => cancelCheck, [cancelCheck]));

  const updateAddress = (text: string) => {
    cancelCheck();
    setAddress(extractAddress(text, currency, networkCode));
  };

  const onPressContinue = async () => {
    if (!chosen || !isSendEnabled(chosen)) return;
    if (isValidatingAddress || balanceInfo.balance === undefined) return;
    const { network } = chosen;
    trackSend(SendCryptoEvents.SELECT_SEND_CURRENCY_CONTINUE, {
      crypto_currency: currency,
      red_blockchain: network.code,
    });

    setValidating(true);
    const result = await latestCheck.send(() => checkDestination({ address, network: network.code }));
    if (!result.isLatest) return;
    setValidating(false);

    const check = result.response;
    if (!check.isValid) {
      const refusalCode = check.isResponseLost ? TRY_AGAIN_ERROR : check.code;
      setRefusal({ address, network: network.code, code: refusalCode });
      return;
    }
    setRefusal(undefined);

    const destination = { currency, network: network.code, address, memo: network.use_memo ? memo : '' };
    const amount = getInvoiceAmount(check.verification);
    const screen = getScreenAfterAddress(check.verification, chosen, balanceInfo.balance);
    if (screen === 'SendCryptoConfirm')
      navigationService.navigate(screen, { ...destination, amount: amount ?? '' });
    else navigationService.navigate(screen, destination);
  };

  return {
    /** Undefined until both the networks and the balance are known. */
    networks: balanceInfo.balance === undefined ? undefined : sendable,
    chosen,
    isClosed: !chosen || !isSendEnabled(chosen),
    state: combineStates([state, balanceInfo.state]),
    retry: () => {
      if (!networks) retry();
      balanceInfo.retry();
    },
    address,
    onChangeAddress: (text: string) => updateAddress(cleanInput(text)),
    onBarCodeRead: updateAddress,
    memo,
    setMemo: (text: string) => {
      cancelCheck();
      setMemo(text);
    },
    /** The code of the refusal, for `getRefusalKeys`. */
    error: isRefusalCurrent ? refusal.code : undefined,
    isValidatingAddress,
    isSheetOpen: isSheetRequested ?? hasSeveralNetworks,
    closeSheet: () => setSheetRequested(false),
    onChangeNetWork: () => {
      updateAddress('');
      setSheetRequested(true);
    },
    setSelectedNetworkCode: (code: string) => {
      trackSend(SendCryptoEvents.SELECT_SEND_CURRENCY_RED_OPTION, {
        crypto_currency: currency,
        red_blockchain: code,
      });
      setNetworkCode(code);
      setSheetRequested(false);
    },
    onPressContinue,
  };
}
