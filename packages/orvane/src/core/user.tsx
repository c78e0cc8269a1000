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
  chosenByHand?: { id: string };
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
  const { selectedChain, switchChain, chosenByHand } = useUser();
  const { networksInfo } = useGetNetworks();
  const isFocused = useIsFocused();
  const [screenChain, setScreenChain] = useState({ id: chainId ?? selectedChain.id, chosenByHand });
  if (chosenByHand && screenChain.chosenByHand !== chosenByHand)
    setScreenChain({ id: chosenByHand.id, chosenByHand });
  const isOtherNetwork = selectedChain.id !== screenChain.id;
  const network = networksInfo?.find(({ id }) => id === screenChain.id);
  useEffect(() => {
    if (isOtherNetwork && isFocused && network) switchChain(network);
  }, [isOtherNetwork, isFocused, network, switchChain]);
  return { isOtherNetwork };
}

/** Loads the network that the customer chose last time, unless it no longer exists or is a testnet. */
function useLastNetwork() {
  const { networksInfo, isLoading } = useGetNetworks();
  const last = useQuery({
    queryKey: ['last network'],
    queryFn: () => host.storage.getItem(SELECTED_CHAIN_KEY),
    staleTime: Number.POSITIVE_INFINITY,
  });
  const isOtherNetwork = last.data && last.data !== ApiChainIds.EthereumMainnet;
  const findNetwork = (chainId?: string | null) =>
    networksInfo?.find(({ id, testnet }) => id === chainId && !testnet);
  return {
    // Ethereum is built in, so it doesn't have to wait for the list of networks.
    isReady: !last.isLoading && !(isOtherNetwork && isLoading),
    // The back end's data about Ethereum replaces the built-in data, in which the contract for swaps may be
    // outdated.
    lastNetwork: findNetwork(last.data) ?? findNetwork(ApiChainIds.EthereumMainnet),
  };
}

export function UserProvider({ children }: { children: ReactNode }) {
  const [selected, switchChain] = useState<OrvaneNetwork>();
  const [chosenByHand, setChosenByHand] = useState<{ id: string }>();
  const [builtIn] = useState(ethereum);
  const { lastNetwork, isReady } = useLastNetwork();

  const handleSetNetwork = (network: OrvaneNetwork) => {
    switchChain(network);
    setChosenByHand({ id: network.id });
    // If the choice can't be stored, it is kept until the wallet is closed.
    host.storage.setItem(SELECTED_CHAIN_KEY, network.id).catch(() => undefined);
  };

  return (
    <Context
      value={{
        selectedChain: selected ?? lastNetwork ?? builtIn,
        switchChain,
        handleSetNetwork,
        chosenByHand,
        isReady,
      }}
    >
      {children}
    </Context>
  );
}
