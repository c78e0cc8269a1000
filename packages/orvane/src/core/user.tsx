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
  /** Changes the network as the customer has chosen it, and remembers it for the next time. */
  handleSetNetwork(network: OrvaneNetwork): void;
  /** That choice, a new one each time. */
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
 * The network that a screen is about, or on which it was opened; where it offers a choice of networks, the one that the
 * customer has chosen there. A site's request can change the network meanwhile: once the customer is back on the screen, so
 * is the wallet on its network. What was put in for one network must not be carried out on another, so nothing may happen
 * while it `isElsewhere`.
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

/** The network chosen last time, unless it is gone or only for tests. */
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
    // Ethereum is known without the list of networks, so it needn't wait for that.
    isReady: !last.isLoading && !(isElsewhere && isLoading),
    // What the service says of Ethereum counts, too: swaps may have got another contract since this was built.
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
    // If it can't be stored, it holds until the wallet is closed.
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
