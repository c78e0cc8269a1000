import { useIsFocused } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { host } from '../host';
import { ApiChainIds } from './constants';
import { ethereum, type OrvaneNetwork, useGetNetworks } from './networks';

const SELECTED_CHAIN_KEY = 'selectedChainId';

interface UserContext {
  /** The network that all screens of the wallet use. */
  selectedChain: OrvaneNetwork;
  /** Changes the network until the wallet is closed. */
  switchChain(network: OrvaneNetwork): void;
  /** Changes the network to one that the customer has chosen, and remembers it for the next time. */
  handleSetNetwork(network: OrvaneNetwork): void;
  /** The customer's last choice of a network. Each choice is a new object, even of the same network. */
  manualChoice?: { id: string };
  /** False until the remembered network has been read. */
  isReady: boolean;
}

const Context = createContext<UserContext | null>(null);

export function useUser(): UserContext {
  const user = use(Context);
  if (!user) throw new Error('Only screens of the wallet know its network.');
  return user;
}

/**
 * Ties a screen to one network: `chainId` or, without it, the network that was selected when the screen was
 * opened. If the customer chooses another network later, the screen is tied to that one. If a site's request
 * changes the wallet's network, the wallet returns to the screen's network as soon as the customer is back on
 * the screen. While `isOtherNetwork` is true, the screen must not send anything, since its input was meant
 * for its own network.
 */
export function useScreenNetwork(chainId?: string | null) {
  const { selectedChain, switchChain, manualChoice } = useUser();
  const { networksInfo } = useGetNetworks();
  const isFocused = useIsFocused();
  const [screenChain, setScreenChain] = useState({ id: chainId ?? selectedChain.id, manualChoice });
  // Set while rendering instead of in an effect, which would first render the screen for its old network.
  if (manualChoice && screenChain.manualChoice !== manualChoice)
    setScreenChain({ id: manualChoice.id, manualChoice });

  const isOtherNetwork = selectedChain.id !== screenChain.id;
  const screenNetwork = networksInfo?.find(({ id }) => id === screenChain.id);
  useEffect(() => {
    if (isOtherNetwork && isFocused && screenNetwork) switchChain(screenNetwork);
  }, [isOtherNetwork, isFocused, screenNetwork, switchChain]);
  return { isOtherNetwork };
}

/** Loads the network that the customer chose last time, unless it no longer exists or is a testnet. */
function useLastNetwork() {
  const { networksInfo, isLoading: isLoadingNetworks } = useGetNetworks();
  const { data: storedChainId, isLoading: isLoadingChainId } = useQuery({
    queryKey: ['last network'],
    queryFn: () => host.storage.getItem(SELECTED_CHAIN_KEY),
    staleTime: Number.POSITIVE_INFINITY,
  });
  // Ethereum is built in, so it doesn't have to wait for the list of networks.
  const needsNetworkList = storedChainId && storedChainId !== ApiChainIds.EthereumMainnet;
  const findNetwork = (chainId?: string | null) =>
    networksInfo?.find(({ id, testnet }) => id === chainId && !testnet);
  return {
    isReady: !isLoadingChainId && !(needsNetworkList && isLoadingNetworks),
    // The back end's data about Ethereum replaces the built-in data, in which the contract for swaps may be
    // outdated.
    lastNetwork: findNetwork(storedChainId) ?? findNetwork(ApiChainIds.EthereumMainnet),
  };
}

export function UserProvider({ children }: { children: ReactNode }) {
  const [currentChain, switchChain] = useState<OrvaneNetwork>();
  const [manualChoice, setManualChoice] = useState<{ id: string }>();
  // Created only once, since each call returns a new object.
  const [defaultChain] = useState(ethereum);
  const { lastNetwork, isReady } = useLastNetwork();

  const handleSetNetwork = (network: OrvaneNetwork) => {
    switchChain(network);
    setManualChoice({ id: network.id });
    // If the choice can't be stored, it applies until the wallet is closed.
    host.storage.setItem(SELECTED_CHAIN_KEY, network.id).catch(() => undefined);
  };

  return (
    <Context
      value={{
        selectedChain: currentChain ?? lastNetwork ?? defaultChain,
        switchChain,
        handleSetNetwork,
        manualChoice,
        isReady,
      }}
    >
      {children}
    </Context>
  );
}
