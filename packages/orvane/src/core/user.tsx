import { useIsFocused } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { createContext, type ReactNode, use, useEffect, useState } from 'react';
import { host } from '../host';
import { ApiChainIds } from './constants';
import { ethereum, type OrvaneNetwork, useGetNetworks } from './networks';

const SELECTED_CHAIN_KEY = 'selectedChainId';

interface UserContext {
  /** The network on which everything in the wallet happens. */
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
 * Keeps a screen on its own network: `chainId`, or else the network on which it was opened, until the
 * customer chooses another one there. A site's request can change the wallet's network meanwhile; when the
 * customer is back on the screen, the wallet returns to the screen's network. While `isElsewhere`, the screen
 * must not send anything, since its input was meant for its own network.
 */
export function useOwnNetwork(chainId?: string | null) {
  const { selectedChain, switchChain, chosenByHand } = useUser();
  const { networksInfo } = useGetNetworks();
  const isInFront = useIsFocused();
  const [own, setOwn] = useState({ id: chainId ?? selectedChain.id, chosenByHand });
  if (chosenByHand && own.chosenByHand !== chosenByHand) setOwn({ id: chosenByHand.id, chosenByHand });
  const isElsewhere = selectedChain.id !== own.id;
  const network = networksInfo?.find(({ id }) => id === own.id);
  useEffect(() => {
    if (isElsewhere && isInFront && network) switchChain(network);
  }, [isElsewhere, isInFront, network, switchChain]);
  return { isElsewhere };
}

/** Loads the network that the customer chose last time, unless it no longer exists or is a testnet. */
function useLastNetwork() {
  const { networksInfo, isLoading } = useGetNetworks();
  const last = useQuery({
    queryKey: ['last network'],
    queryFn: () => host.storage.getItem(SELECTED_CHAIN_KEY),
    staleTime: Number.POSITIVE_INFINITY,
  });
  const isElsewhere = last.data && last.data !== ApiChainIds.EthereumMainnet;
  const find = (wanted?: string | null) => networksInfo?.find(({ id, testnet }) => id === wanted && !testnet);
  return {
    // Ethereum is built in, so it doesn't have to wait for the list of networks.
    isReady: !last.isLoading && !(isElsewhere && isLoading),
    // The service's data about Ethereum replaces the built-in data: the contract for swaps may have changed
    // since this was built.
    lastNetwork: find(last.data) ?? find(ApiChainIds.EthereumMainnet),
  };
}

export function UserProvider({ children }: { children: ReactNode }) {
  const [chosen, switchChain] = useState<OrvaneNetwork>();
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
        selectedChain: chosen ?? lastNetwork ?? builtIn,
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
