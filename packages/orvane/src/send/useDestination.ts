import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { getEnsAddressUrl, getUdAddressUrl } from '../core/addresses';
import { apiOrvane } from '../core/clients';
import { ApiChainIds } from '../core/constants';
import type { OrvaneNetwork } from '../core/networks';
import { useUser } from '../core/user';
import { isName, isValidAddress } from './names';

async function resolve(domain: string, { id, baseUrlExplorer }: OrvaneNetwork): Promise<string | null> {
  const ask = async (address: string) => {
    const { data } = await apiOrvane.post<{ address?: string }>(address, { domain });
    return data?.address && isValidAddress(data.address) ? data.address : null;
  };
  const found = await ask(getUdAddressUrl(baseUrlExplorer));
  return found || id !== ApiChainIds.EthereumMainnet ? found : ask(getEnsAddressUrl(baseUrlExplorer));
}

/** To whom something is sent: an address is known as soon as it is typed, a name is looked up once it is complete. */
export function useDestination() {
  const { selectedChain } = useUser();
  const [search, setSearch] = useState('');
  const [isComplete, setComplete] = useState(false);
  const isLookedUp = isComplete && isName(search);
  // The name is part of the key, so an edited name never shows the address of the one before.
  const { data, isFetching, isError, refetch } = useQuery({
    queryKey: ['name', selectedChain.id, search],
    queryFn: () => resolve(search, selectedChain),
    enabled: isLookedUp,
  });
  const isAddress = isValidAddress(search);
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
    /** Blanks come along with what is pasted. */
    type(text: string) {
      setSearch(text.trim());
      setComplete(false);
    },
    complete: () => setComplete(search !== ''),
  };
}
