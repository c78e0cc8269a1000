import { useQuery } from '@tanstack/react-query';
import { string } from '@zelto/core-library';
import { pollEvery } from '@zelto/norvela';
import { useState } from 'react';
import { getEnsAddressUrl, getUdAddressUrl } from '../core/addresses';
import type { WalletToken } from '../core/balances';
import { apiOrvane } from '../core/clients';
import { ApiChainIds } from '../core/constants';
import { isSameAddress } from '../core/isSameAddress';
import type { OrvaneNetwork } from '../core/networks';
import { useIsStillValid } from '../core/useIsStillValid';
import { useUser } from '../core/user';
import { isDomainName, isValidAddress, validateENSDomain } from './names';

async function resolveName(domain: string, { id, baseUrlExplorer }: OrvaneNetwork): Promise<string | null> {
  const fetchAddress = async (url: string) => {
    const { data } = await apiOrvane.post<{ address?: string }>(url, { domain });
    return data?.address && isValidAddress(data.address) ? data.address : null;
  };
  const hasEns = id === ApiChainIds.EthereumMainnet;
  const address = await fetchAddress(getUdAddressUrl(baseUrlExplorer)).catch((failure) => {
    // Names that end in ".eth" are in the other registry (ENS), which is asked below even if this request has
    // failed.
    if (hasEns && validateENSDomain(domain)) return null;
    throw failure;
  });
  return address || !hasEns ? address : fetchAddress(getEnsAddressUrl(baseUrlExplorer));
}

/** Resolves a name. The query key contains it, so an edited name never shows the previous one's address. */
function useName(name: string, { enabled, isPolled = false }: { enabled: boolean; isPolled?: boolean }) {
  const { selectedChain } = useUser();
  return useQuery({
    queryKey: ['name', selectedChain.id, name],
    queryFn: () => resolveName(name, selectedChain),
    enabled,
    refetchInterval: isPolled && pollEvery(POLL_MS),
  });
}

/** In milliseconds: how often the recipient's name is resolved again, and how long a result is valid. */
const POLL_MS = 30_000;
const MAX_AGE_MS = 60_000;

interface Recipient {
  address: string;
  /** The name that was resolved to the address. */
  domain?: string;
}

/**
 * Checks whether the recipient's name still leads to the same address: it can be sold, or set to another
 * address, at any moment. `isLoaded` is false if the last result is too old.
 */
export function useNameCheck({ address, domain = '' }: Recipient, enabled: boolean) {
  const isNeeded = enabled && domain !== '';
  const name = useName(domain, { enabled: isNeeded, isPolled: true });
  const isFresh = useIsStillValid(name.dataUpdatedAt, MAX_AGE_MS) && name.data !== undefined;
  return {
    isLoaded: !isNeeded || isFresh,
    hasNewAddress: isNeeded && isFresh && !isSameAddress(name.data ?? undefined, address),
    retry: !isFresh && name.isError ? () => void name.refetch() : undefined,
  };
}

/**
 * The typed recipient. An address is used at once, while a name is resolved only after the customer has
 * finished typing.
 */
export function useDestination({ addressContract }: Pick<WalletToken, 'addressContract'>) {
  const [search, setSearch] = useState('');
  const [isComplete, setComplete] = useState(false);
  const isName = isComplete && isDomainName(search);
  const { data, isFetching, isError, refetch } = useName(search, { enabled: isName });
  // Tokens that are sent to their own contract are lost, so neither its address nor a name for it is a
  // recipient.
  const isAddress = isValidAddress(search) && !isSameAddress(search, addressContract);
  const resolvedAddress = isSameAddress(data, addressContract) ? null : data;
  const address = isAddress ? search : (isName && resolvedAddress) || undefined;
  return {
    search,
    address,
    /** The typed name. Undefined if an address was typed. */
    domain: isAddress ? undefined : search,
    isSearching: isName && isFetching,
    isError: isName && isError && !isFetching,
    isUnknown: isName && resolvedAddress === null && !isFetching,
    isInvalid: isComplete && !isAddress && !isDomainName(search),
    retry: () => void refetch(),
    /**
     * Sets the text, without the invisible characters and outer blanks that pasted text often has. Digits of
     * other scripts aren't converted to 0–9, since that would make another name, which may belong to somebody
     * else.
     */
    type(text: string) {
      setSearch(string.cleanText(text));
      setComplete(false);
    },
    complete: () => setComplete(search !== ''),
  };
}
