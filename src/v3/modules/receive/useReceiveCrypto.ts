import { useNavigation } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { navigationService, useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { isNetworkUnavailable } from '@/money/addresses/networks';
import { useCurrencyNetworks } from '@/money/addresses/useAddresses';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import { useCurrencies, useIsUnknownCurrency } from '@/money/currencies/useCurrencies';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { isLightningNetwork } from '@/store/constants/networks';
import { useAppDispatch } from '@/store/useAppDispatch';
import { trackReceive } from './receiveEvents';
import { getSelectedNetwork } from './receiveModel';
import { getReceiveTarget, NotValidatedError } from './receiveRequests';

/** Loads the address or invoice with which the customer receives a currency on the selected network. */
export function useReceiveCrypto() {
  const navigation = useNavigation();
  const params = useRouteParams('ReceiveCrypto');
  const { currency, amount, description } = params;
  const validation = useValidationStatus();
  const account = useResources(resources.account);
  const { networks, state, retry } = useCurrencyNetworks(currency);
  // Links skip the list of currencies that can be received, so this hook checks whether the currency is one
  // of them.
  const currencies = useResources(resources.currencies);
  const isUnknown = useIsUnknownCurrency(currency);
  const actions = useCurrencies().getCurrencyInfo(currency)?.actions ?? [];
  const isCurrencyClosed = currencies.state === 'success' && !hasEnabledAction(actions, ['RECEIVE']);
  /** Undefined until the customer opens or closes the bottom sheet with the networks. */
  const [isSheetRequested, setSheetRequested] = useState<boolean>();
  const [isChangeNoticeOpen, setChangeNoticeOpen] = useState(false);

  const selected = networks && getSelectedNetwork(networks, params.network);
  const networkCode = selected?.network.code ?? '';
  // Coins that are sent over a closed network may not arrive, so its address isn't shown.
  const isClosed = selected !== undefined && (isCurrencyClosed || isNetworkUnavailable(selected, 'receive'));
  const isLn = isLightningNetwork(networkCode);
  const invoice = isLn && amount ? { amount, description } : undefined;
  const request = { currency, network: networkCode, ...invoice };
  const canCreate = validation.isLoaded && validation.isFullValidated;
  const { data, isFetching, error, refetch } = useQuery({
    // The key holds the whole request, so that the address of another network is never shown.
    queryKey: ['receiveTarget', request, canCreate],
    queryFn: () => getReceiveTarget(request, canCreate),
    // Stays enabled once there is data, even while the currencies load again: re-enabling the query would
    // request the address anew, and create a new invoice.
    enabled: (query) => {
      const isCurrencyChecked = currencies.state !== 'loading' || query.state.data !== undefined;
      return selected !== undefined && !isClosed && validation.isLoaded && isCurrencyChecked;
    },
    staleTime: 0,
    gcTime: 0,
    // A reload would replace the invoice on the screen, which somebody may be paying right now.
    refetchOnReconnect: false,
  });

  const dispatch = useAppDispatch();
  const closeScreen = useCloseScreen();
  const needsValidation = error instanceof NotValidatedError;
  useEffect(() => {
    if (!needsValidation) return;
    closeScreen();
    dispatch(showValidationModal('receive'));
  }, [needsValidation, closeScreen, dispatch]);

  const receivableNetworks = networks?.filter(({ receive }) => receive) ?? [];
  const hasLoadError = Boolean(error) || state === 'error' || account.state === 'error';
  const isNetworkMissing = networks !== undefined && !selected;
  const shouldOfferNetworks = (networks?.length ?? 0) > 1 && !isLn && !params.network;

  const trackNetwork = () =>
    trackReceive('select_receive_currency_red_option', { currency, red_blockchain: networkCode });
  const select = (code: string) => {
    trackNetwork();
    setSheetRequested(false);
    if (code === networkCode) return;
    setChangeNoticeOpen(!isLightningNetwork(code));
    navigation.setParams({ network: code, amount: undefined, description: undefined });
  };

  return {
    currency,
    /** Whether the exchange has no such currency, so that a retry wouldn't help. */
    isUnknown: isUnknown && state !== 'loading' && !selected,
    networks: receivableNetworks,
    selected,
    isClosed,
    /** Whether the currency can't be received on any network. */
    isCurrencyClosed,
    /** Whether the coins can be received on another network. */
    hasOpenNetwork:
      !isCurrencyClosed && receivableNetworks.some((network) => !isNetworkUnavailable(network, 'receive')),
    target: isFetching || isClosed ? undefined : data,
    isError: !isFetching && (hasLoadError || isNetworkMissing),
    retry: () => {
      if (!validation.isLoaded) account.retry();
      if (!selected) retry();
      else if (validation.isLoaded) refetch();
    },
    isLn,
    invoice,
    isSheetOpen: !isCurrencyClosed && (isSheetRequested ?? shouldOfferNetworks),
    openSheet: () => {
      trackNetwork();
      setSheetRequested(true);
    },
    closeSheet: () => {
      trackNetwork();
      setSheetRequested(false);
    },
    select,
    /** Whether the customer is told that another network was selected, so that the address has changed. */
    isChangeNoticeOpen,
    closeChangeNotice: () => setChangeNoticeOpen(false),
    onPressCreateInvoice: () => {
      if (!selected) return;
      trackReceive('select_receive_currency_red_create_invoice', { currency, red_blockchain: networkCode });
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
