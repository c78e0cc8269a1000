import { useQuery } from '@tanstack/react-query';
import { useGetAccount } from '../core/account';
import { getNftAssetsUrl, getNftAssetTransferUrl, getNftSingleAssetUrl } from '../core/addresses';
import { apiOrvane } from '../core/clients';
import { LIMIT } from '../core/constants';
import { useExplorerPages } from '../core/pages';
import { useUser } from '../core/user';
import { getDateFormatted } from '../ui/formats';
import type { HistoryRow } from '../ui/movement/HistoryRow';
import { TRANSACTIONS_STATUS } from '../ui/transactionStatus';

/** One collectible. Whatever it says was written by strangers. */
export interface NftAsset {
  asset_contract: string;
  token_id: string;
  name?: string;
  symbol?: string;
  image_url?: string[];
  owner_address?: string;
  contract_type?: string;
  metadata?: { description?: string; attributes?: { trait_type?: string; value?: string | number }[] };
}

/** What the customer has of one collection. */
export function useGetNftCollectionAssets(contract: string) {
  const { address } = useGetAccount();
  const { baseUrlExplorer } = useUser().selectedChain;
  return useExplorerPages<NftAsset>({
    address: address && contract ? getNftAssetsUrl(baseUrlExplorer) : undefined,
    body: { account_address: address, asset_contract_address: contract, limit: LIMIT.NFT_ASSETS },
  });
}

export function useGetNftSingleAsset(contract: string, tokenId: string) {
  const { address } = useGetAccount();
  const { id, baseUrlExplorer } = useUser().selectedChain;
  const { data, isError, refetch } = useQuery({
    queryKey: ['nft', id, contract, tokenId, address],
    queryFn: async ({ signal }) => {
      const body = { asset_contract_address: contract, token_id: tokenId, account_address: address };
      return (await apiOrvane.post<NftAsset>(getNftSingleAssetUrl(baseUrlExplorer), body, { signal })).data;
    },
    enabled: Boolean(address && contract && tokenId),
  });
  return { asset: data, hasFailed: isError && !data, retry: () => refetch() };
}

export interface NftTransfer {
  from_address: string;
  to_address: string;
  transaction_hash: string;
  timestamp: string;
}

/** Through whose hands a collectible has gone. */
export function useGetNftHistory(contract: string, tokenId: string) {
  const { baseUrlExplorer } = useUser().selectedChain;
  const { items = [], ...list } = useExplorerPages<NftTransfer>({
    address: contract && tokenId ? getNftAssetTransferUrl(baseUrlExplorer) : undefined,
    body: { asset_contract_address: contract, token_id: tokenId, limit: LIMIT.NFT_HISTORY },
  });
  return { ...list, history: items.map(toHistoryRow) };
}

const NOBODY = '0x0000000000000000000000000000000000000000';

/** What nobody has sent was made. */
export const toHistoryRow = (transfer: NftTransfer): HistoryRow => ({
  status:
    transfer.from_address === NOBODY
      ? { name: TRANSACTIONS_STATUS.MINTED }
      : { name: TRANSACTIONS_STATUS.TRANSFERED, state: 'sent' },
  from: transfer.from_address,
  to: transfer.to_address,
  tsxHash: transfer.transaction_hash,
  balance: { amount: 'NFT', currency: '' },
  date: getDateFormatted(transfer.timestamp),
});
