import { useNavigation } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigationService, useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { isNetworkUnavailable } from '@/money/addresses/networks';
import { useCurrencyNetworks } from '@/money/addresses/useAddresses';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import { useCurrencies } from '@/money/currencies/useCurrencies';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { isLightningNetwork } from '@/store/constants/networks';
import { trackReceive } from './receiveEvents';
import { selectedNetwork } from './receiveModel';
import { getReceiveTarget, NotValidated } from './receiveRequests';

/**
 * Loads the address or invoice with which the customer receives a currency. It always belongs to the selected
 * network.
 */
export function useReceiveCrypto() {
  const navigation = useNavigation();
  const params = useRouteParams('ReceiveCrypto');
  const { currency, amount, description } = params;
  const passed = useValidationStatus();
  const account = useResources(resources.account);
  const { networks, state, retry } = useCurrencyNetworks(currency);
  // Links skip the list of currencies that can be received, so this hook checks whether the currency is one
  // of them.
  const currencies = useResources(resources.currencies);
  const actions = useCurrencies().getCurrencyInfo(currency)?.actions ?? [];
  const isCurrencyClosed = currencies.state === 'success' && !hasEnabledAction(actions, ['RECEIVE']);
  const [isSheetWanted, setSheetWanted] = useState<boolean>();
  const [hasChanged, setChanged] = useState(false);

  const selected = networks && selectedNetwork(networks, params.network);
  const code = selected?.network.code ?? '';
  // Coins that are sent over a closed network may not arrive, so its address isn't shown.
  const isClosed = selected !== undefined && (isCurrencyClosed || isNetworkUnavailable(selected, 'receive'));
  const isLn = isLightningNetwork(code);
  const invoice = isLn && amount ? { amount, description } : {};
  const request = { currency, network: code, ...invoice };
  const mayCreate = passed.isLoaded && passed.isFullValidated;
  const { data, isFetching, error, refetch } = useQuery({
    // The key holds the whole request, so that the address of another network is never shown.
    queryKey: ['receiveTarget', request, mayCreate],
    queryFn: () => getReceiveTarget(request, mayCreate),
    // Stays enabled once there is data, even while the currencies load again: re-enabling the query would
    // request the address anew, and create a new invoice.
    enabled: ({ state: { data: shown } }) =>
      selected !== undefined &&
      !isClosed &&
      passed.isLoaded &&
      (currencies.state !== 'loading' || shown !== undefined),
    staleTime: 0,
    gcTime: 0,
    // A reload would replace the invoice on the screen, which somebody may be paying right now.
    refetchOnReconnect: false,
  });

  const dispatch = useDispatch();
  const leave = useCloseScreen();
  const mustLeave = error instanceof NotValidated;
  useEffect(() => {
    if (!mustLeave) return;
    leave();
    dispatch(showValidationModal('receive'));
  }, [mustLeave, leave, dispatch]);

  const trackNetwork = () =>
    trackReceive('select_receive_currency_red_option', { currency, red_blockchain: code });
  const select = (chosen: string) => {
    trackNetwork();
    setSheetWanted(false);
    if (chosen === code) return;
    // The first choice needs no notice: there was no earlier address that could have been shared.
    setChanged(isSheetWanted !== undefined && !isLightningNetwork(chosen));
    navigation.setParams({ network: chosen, amount: undefined, description: undefined });
  };
  const receivableNetworks = networks?.filter(({ receive }) => receive) ?? [];
  return {
    currency,
    networks: receivableNetworks,
    selected,
    isClosed,
    /** Whether the currency can't be received on any network. */
    isCurrencyClosed,
    /** Whether the coins can be received on another network. */
    hasOpenNetwork:
      !isCurrencyClosed && receivableNetworks.some((network) => !isNetworkUnavailable(network, 'receive')),
    target: isFetching || isClosed ? undefined : data,
    isError:
      !isFetching &&
      (Boolean(error) || [state, account.state].includes('error') || (networks !== undefined && !selected)),
    retry: () => {
      if (!passed.isLoaded) account.retry();
      if (!selected) retry();
      else if (passed.isLoaded) refetch();
    },
    isLn,
    invoice: isLn && amount ? { amount, description } : undefined,
    isSheetOpen:
      !isCurrencyClosed && (isSheetWanted ?? ((networks?.length ?? 0) > 1 && !isLn && !params.network)),
    openSheet: () => {
      trackNetwork();
      setSheetWanted(true);
    },
    closeSheet: () => {
      trackNetwork();
      setSheetWanted(false);
    },
    select,
    hasChanged,
    acceptChange: () => setChanged(false),
    onPressCreateInvoice: () => {
      if (!selected) return;
      trackReceive('select_receive_currency_red_create_invoice', { currency, red_blockchain: code });
      // The old invoice is discarded, even if the customer returns without creating a new one.
      navigation.setParams({ amount: undefined, description: undefined });
      navigationService.navigate('CreateInvoice', {
        currency,
        minAmount: selected.min_amount,
        maxAmount: selected.max_amount,
        network: selected,
      });
    },
  };
}
