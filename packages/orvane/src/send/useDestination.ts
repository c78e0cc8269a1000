import { useQuery } from '@tanstack/react-query';
import { string } from '@zelto/core-library';
import { askEvery } from '@zelto/norvela';
import { useState } from 'react';
import { getEnsAddressUrl, getUdAddressUrl } from '../core/addresses';
import type { WalletToken } from '../core/balances';
import { apiOrvane } from '../core/clients';
import { ApiChainIds } from '../core/constants';
import { isSameAddress } from '../core/isSameAddress';
import type { OrvaneNetwork } from '../core/networks';
import { useHolds } from '../core/useHolds';
import { useUser } from '../core/user';
import { isName, isValidAddress, validateENSDomain } from './names';

async function resolve(domain: string, { id, baseUrlExplorer }: OrvaneNetwork): Promise<string | null> {
  const ask = async (address: string) => {
    const { data } = await apiOrvane.post<{ address?: string }>(address, { domain });
    return data?.address && isValidAddress(data.address) ? data.address : null;
  };
  const hasEns = id === ApiChainIds.EthereumMainnet;
  const found = await ask(getUdAddressUrl(baseUrlExplorer)).catch((failure) => {
    // These names are the other registry's own: it knows them, whatever has become of this one.
    if (hasEns && validateENSDomain(domain)) return null;
    throw failure;
  });
  return found || !hasEns ? found : ask(getEnsAddressUrl(baseUrlExplorer));
}

/** The name is part of the key, so an edited one never shows the address of the one before. */
function useName(name: string, { enabled, isFollowed = false }: { enabled: boolean; isFollowed?: boolean }) {
  const { selectedChain } = useUser();
  return useQuery({
    queryKey: ['name', selectedChain.id, name],
    queryFn: () => resolve(name, selectedChain),
    enabled,
    refetchInterval: isFollowed && askEvery(ASKED_EVERY),
  });
}

/** In milliseconds: how often a name is asked for again that somebody is about to pay, and how long an answer counts. */
const ASKED_EVERY = 30_000;
const HOLDS = 60_000;

interface Receiver {
  address: string;
  /** The name that led to the address. */
  domain?: string;
}

/**
 * Whether a name still leads to the address to which somebody sends: it can be sold, or set to another one, at any moment.
 * `isKnown` is false when that wasn't read for too long.
 */
export function useNameHolds({ address, domain = '' }: Receiver, enabled: boolean) {
  const isAsked = enabled && domain !== '';
  const name = useName(domain, { enabled: isAsked, isFollowed: true });
  const isCurrent = useHolds(name.dataUpdatedAt, HOLDS) && name.data !== undefined;
  return {
    isKnown: !isAsked || isCurrent,
    hasMoved: isAsked && isCurrent && !isSameAddress(name.data ?? undefined, address),
    retry: !isCurrent && name.isError ? () => void name.refetch() : undefined,
  };
}

/** To whom something is sent: an address is known as soon as it is typed, a name is looked up once it is complete. */
export function useDestination({ addressContract }: Pick<WalletToken, 'addressContract'>) {
  const [search, setSearch] = useState('');
  const [isComplete, setComplete] = useState(false);
  const isLookedUp = isComplete && isName(search);
  const { data, isFetching, isError, refetch } = useName(search, { enabled: isLookedUp });
  // What is sent to the token's own contract is lost.
  const isAddress = isValidAddress(search) && !isSameAddress(search, addressContract);
  const address = isAddress ? search : (isLookedUp && data) || undefined;
  return {
    search,
    address,
    /** The name that led to the address; undefined when the address itself was typed. */
    domain: isAddress ? undefined : search,
    isSearching: isLookedUp && isFetching,
    hasFailed: isLookedUp && isError && !isFetching,
    isUnknown: isLookedUp && data === null && !isFetching,
    isInvalid: isComplete && !isAddress && !isName(search),
    retry: () => void refetch(),
    /** Blanks and signs that nobody sees come along with what is pasted. With other digits a name is somebody else's. */
    type(text: string) {
      setSearch(string.cleanText(text));
      setComplete(false);
    },
    complete: () => setComplete(search !== ''),
  };
}
