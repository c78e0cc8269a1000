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
    // Names that end in ".eth" belong to the other registry, which is asked even if this one fails.
    if (hasEns && validateENSDomain(domain)) return null;
    throw failure;
  });
  return found || !hasEns ? found : ask(getEnsAddressUrl(baseUrlExplorer));
}

/** Resolves a name. The query key contains it, so an edited name never shows the previous one's address. */
function useName(name: string, { enabled, isFollowed = false }: { enabled: boolean; isFollowed?: boolean }) {
  const { selectedChain } = useUser();
  return useQuery({
    queryKey: ['name', selectedChain.id, name],
    queryFn: () => resolve(name, selectedChain),
    enabled,
    refetchInterval: isFollowed && askEvery(ASKED_EVERY),
  });
}

/** In milliseconds: how often the recipient's name is resolved again, and how long a result counts. */
const ASKED_EVERY = 30_000;
const HOLDS = 60_000;

interface Receiver {
  address: string;
  /** The name that was resolved to the address. */
  domain?: string;
}

/**
 * Checks whether the recipient's name still leads to the same address: it can be sold, or set to another
 * address, at any moment. `isKnown` is false if the last result is too old.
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

/** The typed recipient. An address counts at once, a name is looked up once the typing is finished. */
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
    /** The typed name. Undefined if an address was typed. */
    domain: isAddress ? undefined : search,
    isSearching: isLookedUp && isFetching,
    hasFailed: isLookedUp && isError && !isFetching,
    isUnknown: isLookedUp && data === null && !isFetching,
    isInvalid: isComplete && !isAddress && !isName(search),
    retry: () => void refetch(),
    /**
     * Sets the text, without the invisible characters and outer blanks that pasted text often has. Its digits
     * aren't converted: the name would belong to somebody else.
     */
    type(text: string) {
      setSearch(string.cleanText(text));
      setComplete(false);
    },
    complete: () => setComplete(search !== ''),
  };
}
