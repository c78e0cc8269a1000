import { useState } from 'react';
import { navigationService } from '@/app/shared/navigation';
import { useCurrencyNetworks } from '@/money/addresses/useAddresses';
import { checkDestination } from '@/money/addresses/verification';
import { useKnownBalance } from '@/money/balances/useBalanceOf';
import { SendCryptoEvents, trackSend } from './sendEvents';
import { chosenNetwork, invoiceAmount, screenAfterAddress } from './sendModel';

/** Where coins go, over which network, and whether that fits together. */
export function useSendAddress(currency: string) {
  const { networks, isLoading, retry } = useCurrencyNetworks(currency);
  const known = useKnownBalance(currency);
  const [code, setCode] = useState<string>();
  const [address, setAddress] = useState('');
  const [memo, setMemo] = useState('');
  const [refusal, setRefusal] = useState<{ address: string; network?: string; code: string }>();
  const [isValidatingAddress, setValidating] = useState(false);
  /** The sheet opens by itself where there is a choice. */
  const [wantsSheet, setWantsSheet] = useState<boolean>();

  const chosen = networks && chosenNetwork(networks, code);
  const chosenCode = chosen?.network.code;
  const isAboutThis = refusal?.address === address && refusal.network === chosenCode;

  const onPressContinue = async () => {
    if (!chosen || isValidatingAddress) return;
    const { network } = chosen;
    trackSend(SendCryptoEvents.SELECT_SEND_CURRENCY_CONTINUE, {
      crypto_currency: currency,
      red_blockchain: network.code,
    });
    setValidating(true);
    const verdict = await checkDestination({ address, network: network.code });
    setValidating(false);
    if (!verdict.isValid) {
      setRefusal({ address, network: network.code, code: verdict.code });
      return;
    }
    setRefusal(undefined);
    const destination = { currency, network: network.code, address, memo: network.use_memo ? memo : '' };
    const amount = invoiceAmount(verdict.verification);
    const screen = screenAfterAddress(verdict.verification, chosen, known.balance ?? '0');
    if (screen === 'SendCryptoConfirm')
      navigationService.navigate(screen, { ...destination, amount: amount ?? '' });
    else navigationService.navigate(screen, destination);
  };

  return {
    networks: networks?.filter(({ send }) => send),
    chosen,
    isLoadingInitialData: (!networks && isLoading) || known.isLoading,
    retry,
    address,
    onChangeAddress: (text: string) => setAddress(text.trim()),
    onBarCodeRead: setAddress,
    memo,
    setMemo,
    /** Ends the key of a text. */
    error: isAboutThis ? refusal.code : undefined,
    isValidatingAddress,
    isSheetOpen: wantsSheet ?? (networks?.length ?? 0) > 1,
    closeSheet: () => setWantsSheet(false),
    onChangeNetWork: () => {
      setAddress('');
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
