import { integer, nullable, optional, text } from '../../http/fields.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import {
  claimPoap,
  findClaim,
  getCollectibles,
  getCollectibleTransfers,
  getCollections,
  getPoaps,
  type PoapEvent,
  poapEvents,
} from '../../world/chain/collectibles.ts';
import { createNamedAddress, isSameAddress } from '../../world/chain/tokens.ts';
import { findWallet } from '../../world/chain/wallets.ts';
import { findChainAndWallet } from './chainAndWallet.ts';

const pageFields = { limit: integer, cursor: optional(nullable(text)) };

/**
 * Returns one page of a list. The cursor is the index of the next page's first entry, in Base64 so that
 * clients don't calculate with it.
 */
function paginate<T>(entries: T[], { limit, cursor }: { limit: number; cursor?: string | null }) {
  const start = cursor ? Number(Buffer.from(cursor, 'base64url').toString()) : 0;
  if (!Number.isInteger(start)) throw new Refusal(400, 'The cursor is none of ours.');
  const end = start + limit;
  return {
    total: entries.length,
    page: Math.floor(start / limit),
    page_size: limit,
    status: 'SYNCED',
    cursor: end < entries.length ? Buffer.from(String(end)).toString('base64url') : null,
    result: entries.slice(start, end),
  };
}

const toAbsoluteUrls = (pictures: string[], origin: string) =>
  pictures.map((picture) => (picture.startsWith('/') ? `${origin}${picture}` : picture));

const describeAsset = (
  {
    contract,
    tokenId,
    symbol,
    name,
    pictures,
    description,
    attributes,
  }: ReturnType<typeof getCollectibles>[number],
  owner: string,
  origin: string,
) => ({
  asset_contract: contract,
  token_id: tokenId,
  symbol,
  name,
  image_url: toAbsoluteUrls(pictures, origin),
  owner_address: owner,
  contract_type: 'ERC721',
  metadata: { description, attributes },
});

const getPoapPictureUrl = ({ id }: PoapEvent, origin: string) =>
  `${origin}/orvane/pictures/art/badge-${id}.png`;

export const walletCollectibles = {
  prefix: '/orvane',
  routes: [
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/nft-collections',
      needs: 'token',
      body: { account_address: text, ...pageFields },
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        const wallet = findWallet(request.body.account_address, world);
        const collections = wallet ? getCollections(wallet, chain) : [];
        return paginate(
          collections.map(({ contract, name, symbol, pictures }) => ({
            contract_address: contract,
            name,
            symbol,
            image_url: toAbsoluteUrls(pictures, request.origin),
          })),
          request.body,
        );
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/nft-assets',
      needs: 'token',
      body: { account_address: text, asset_contract_address: text, ...pageFields },
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        const { account_address: address, asset_contract_address: contract } = request.body;
        const wallet = findWallet(address, world);
        const collection =
          wallet &&
          getCollections(wallet, chain).find((candidate) => isSameAddress(candidate.contract, contract));
        const assets = collection ? getCollectibles(collection) : [];
        return paginate(
          assets.map((asset) => describeAsset(asset, address, request.origin)),
          request.body,
        );
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/nft-asset',
      needs: 'token',
      body: { account_address: text, asset_contract_address: text, token_id: text },
      answer(request, world) {
        const { chain } = findChainAndWallet(request, world);
        const { account_address: address, asset_contract_address: contract, token_id: id } = request.body;
        const wallet = findWallet(address, world);
        const asset = (wallet ? getCollections(wallet, chain) : [])
          .filter((candidate) => isSameAddress(candidate.contract, contract))
          .flatMap(getCollectibles)
          .find(({ tokenId }) => tokenId === id);
        if (!asset) throw new Refusal(404, 'Not found.');
        return describeAsset(asset, address, request.origin);
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/nft-asset-transfers',
      needs: 'token',
      body: { asset_contract_address: text, token_id: text, ...pageFields },
      answer(request, world) {
        const { wallet } = findChainAndWallet(request, world);
        const { asset_contract_address: contract, token_id: id } = request.body;
        return paginate(getCollectibleTransfers(contract, id, wallet, world), request.body);
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/poaps-claimed',
      needs: 'token',
      body: { address: text },
      answer(request, world) {
        findChainAndWallet(request, world);
        const wallet = findWallet(request.body.address, world);
        const result = (wallet ? getPoaps(wallet, world) : []).map(({ tokenId, event }) => ({
          token_id: tokenId,
          event: {
            id: event.id,
            name: event.name,
            year: Number(event.start.slice(0, 4)),
            image_url: getPoapPictureUrl(event, request.origin),
            description: event.description,
            event_url: `https://event-${event.id}.example`,
            city: event.city,
            country: event.country,
            start_date: event.start,
          },
        }));
        return { result, page_size: result.length };
      },
    }),
    route({
      method: 'POST',
      path: '/explorer/:chain/api/v3/poaps-holders',
      needs: 'token',
      body: { event_id: integer },
      answer(request, world) {
        findChainAndWallet(request, world);
        const { event_id: eventId } = request.body;
        const total = poapEvents.find(({ id }) => id === eventId)?.holders ?? 0;
        const tokens = Array.from({ length: total }, (_, index) => ({
          owner: { address: createNamedAddress(`${eventId}:${index}`) },
        }));
        return { total, tokens };
      },
    }),
    route({
      method: 'GET',
      path: '/accounts/:chain/v1/poaps/claim-status/:hash',
      needs: 'token',
      answer(request, world) {
        const { wallet } = findChainAndWallet(request, world);
        if (!findClaim(wallet, request.params.hash, world)) throw new Refusal(404, 'Claim status not found');
        return { status: 'FINISH' };
      },
    }),
    route({
      method: 'POST',
      path: '/accounts/:chain/v1/poaps/claim-hash',
      needs: 'token',
      body: { qrHash: text },
      answer(request, world) {
        const { wallet } = findChainAndWallet(request, world);
        if (findClaim(wallet, request.body.qrHash, world)) throw new Refusal(400, 'Already claimed.');
        const event = claimPoap(wallet, request.body.qrHash, world);
        if (event === 'expired') throw new Refusal(422, { status: 422, detail: 'This code has expired.' });
        if (!event) throw new Refusal(400, 'Invalid code.');
        return new Reply(201, {
          claimed: true,
          status: 'IN_PROCESS',
          event: { imageUrl: getPoapPictureUrl(event, request.origin), name: event.name },
          createdDate: world.clock.iso(),
          eventId: event.id,
        });
      },
    }),
  ],
};
