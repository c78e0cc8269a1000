import { useQuery } from '@tanstack/react-query';
import { useGetAccount } from '../core/account';
import { getNftAssetsUrl, getNftAssetTransferUrl, getNftSingleAssetUrl } from '../core/addresses';
import { apiOrvane } from '../core/clients';
import { LIMIT } from '../core/constants';
import { useExplorerPages } from '../core/pages';
import { type InferShape, list, record, text } from '../core/shapes';
import { useUser } from '../core/user';
import { getDateFormatted } from '../ui/formats';
import type { HistoryRow } from '../ui/movement/HistoryRow';
import { TRANSACTIONS_STATUS } from '../ui/transactionStatus';

/** An NFT. All its texts were written by strangers. */
const nftAsset = record(
  { asset_contract: text, token_id: text },
  {
    name: text,
    symbol: text,
    image_url: list(text),
    owner_address: text,
    contract_type: text,
    metadata: record(
      {},
      { description: text, attributes: list(record({}, { trait_type: text, value: text })) },
    ),
  },
);
export type NftAsset = InferShape<typeof nftAsset>;

/** Loads the customer's NFTs of one collection. */
export function useGetNftCollectionAssets(contract: string) {
  const { address } = useGetAccount();
  const { baseUrlExplorer } = useUser().selectedChain;
  const canLoad = address && contract;
  return useExplorerPages({
    address: canLoad ? getNftAssetsUrl(baseUrlExplorer) : undefined,
    body: { account_address: address, asset_contract_address: contract, limit: LIMIT.NFT_ASSETS },
    shape: nftAsset,
  });
}

/** Loads one NFT of the customer. */
export function useGetNftSingleAsset(contract: string, tokenId: string) {
  const { address } = useGetAccount();
  const { id, baseUrlExplorer } = useUser().selectedChain;
  const { data, isError, refetch } = useQuery({
    queryKey: ['nft', id, contract, tokenId, address],
    queryFn: async ({ signal }) => {
      const url = getNftSingleAssetUrl(baseUrlExplorer);
      const body = { asset_contract_address: contract, token_id: tokenId, account_address: address };
      return (await apiOrvane.post(url, body, { signal, shape: nftAsset })).data;
    },
    enabled: Boolean(address && contract && tokenId),
  });
  return { asset: data, isError: isError && !data, retry: () => refetch() };
}

const nftTransfer = record(
  { from_address: text, transaction_hash: text },
  { to_address: text, timestamp: text },
);
type NftTransfer = InferShape<typeof nftTransfer>;

/** Loads the past transfers of an NFT. */
export function useGetNftHistory(contract: string, tokenId: string) {
  const { baseUrlExplorer } = useUser().selectedChain;
  const { items, ...pagination } = useExplorerPages({
    address: contract && tokenId ? getNftAssetTransferUrl(baseUrlExplorer) : undefined,
    body: { asset_contract_address: contract, token_id: tokenId, limit: LIMIT.NFT_HISTORY },
    shape: nftTransfer,
  });
  return { ...pagination, history: items?.map(toHistoryRow) };
}

/** A transfer from this address is a mint. */
const ZERO_ADDRESS = '0x0000000000000000000000000000000000000000';

const toHistoryRow = (transfer: NftTransfer): HistoryRow => ({
  status:
    transfer.from_address === ZERO_ADDRESS
      ? { name: TRANSACTIONS_STATUS.MINTED }
      : { name: TRANSACTIONS_STATUS.TRANSFERED, state: 'sent' },
  from: transfer.from_address,
  to: transfer.to_address,
  tsxHash: transfer.transaction_hash,
  balance: { amount: 'NFT' },
  date: getDateFormatted(transfer.timestamp),
});
