import { milliseconds } from '../clock.ts';
import { Random } from '../random.ts';
import { createWorldState } from '../state.ts';
import type { World } from '../world.ts';
import type { Chain } from './chains.ts';
import { createNamedAddress } from './tokens.ts';
import type { Wallet } from './wallets.ts';

interface Collection {
  contract: string;
  name: string;
  symbol: string;
  /** Paths on the sandbox, full URLs or IPFS addresses. */
  pictures: string[];
  /** How many collectibles of this collection the wallet holds. */
  size: number;
}

/** Covers all kinds of pictures that collections can have: PNG, SVG, IPFS and none. */
const firstCollections: Omit<Collection, 'contract'>[] = [
  { name: 'Pixel Neighbours', symbol: 'PIXN', pictures: ['/orvane/pictures/art/neighbour-7.png'], size: 12 },
  { name: 'Hills of Zelto', symbol: 'HILLS', pictures: ['/orvane/pictures/art/hills-2.svg'], size: 5 },
  { name: 'Shared Shapes', symbol: 'SHPS', pictures: ['ipfs://QmSharedShapes/12.png'], size: 2 },
  { name: 'Certificates of the Night School of Rosario', symbol: 'CNSR', pictures: [], size: 1 },
  { name: 'Lanterns', symbol: 'LANT', pictures: ['/orvane/pictures/art/lantern-3.png'], size: 3 },
  { name: 'River Maps', symbol: 'RMAP', pictures: ['/orvane/pictures/art/river-9.svg'], size: 1 },
];

/** Sent by a swindler, with a malicious SVG. */
const trap = { name: 'Claim 500 USDC', symbol: 'FREE', pictures: ['/orvane/pictures/art/trap.svg'], size: 1 };

const createSeries = (count: number): Omit<Collection, 'contract'>[] =>
  Array.from({ length: count }, (_, index) => ({
    name: `Series ${index + 1}`,
    symbol: `S${index + 1}`,
    pictures: [`/orvane/pictures/art/series${index + 1}-1.${index % 5 === 1 ? 'svg' : 'png'}`],
    size: 1 + (index % 8),
  }));

/** By the owner's e-mail address and the chain. */
const collectionsByOwner: Record<string, Record<string, Omit<Collection, 'contract'>[]>> = {
  'argentina@zelto.test': { '1': firstCollections },
  'brasil@zelto.test': { '1': createSeries(500), '137': [...firstCollections.slice(0, 4), trap] },
};

/** Returns the collections of which a wallet holds at least one collectible. */
export function getCollections({ owner }: Wallet, chain: Chain): Collection[] {
  const collections = collectionsByOwner[owner.email]?.[chain.id] ?? [];
  return collections.map((collection) => ({
    ...collection,
    contract: createNamedAddress(`${chain.id}:nft:${collection.symbol}`),
  }));
}

const traits: [trait: string, values: string[]][] = [
  ['Background', ['Dusk', 'Noon', 'Night']],
  ['Weather', ['Rain', 'Clear', 'Fog']],
  ['Edition', ['First', 'Second']],
];

/** Returns random numbers that are always the same for a collectible. */
const createRandomFor = (contract: string, index: number) =>
  new Random(Number.parseInt(contract.slice(2, 10), 16) + index);

/** Returns the collectibles of a collection. */
export function getCollectibles(collection: Collection) {
  const { contract, name, symbol, pictures, size } = collection;
  return Array.from({ length: size }, (_, index) => {
    const random = createRandomFor(contract, index);
    const number = index + 1;
    const attributes = traits.map(([trait_type, values]) => ({
      trait_type,
      value: values[random.below(values.length)],
    }));
    return {
      contract,
      symbol,
      tokenId: String(number),
      name: `${name} #${number}`,
      // The number in the file name stands before the extension: "hills-2.svg".
      pictures: pictures.map((picture) => picture.replace(/(-?)\d+(?=\.\w+$)/, `$1${number}`)),
      description: `Number ${number} of ${size}. Drawn by hand, kept on the chain.`,
      // This collection stands for those without attributes.
      attributes: symbol === 'CNSR' ? [] : attributes,
    };
  });
}

const ZERO_ADDRESS = '0x0000000000000000000000000000000000000000';

/**
 * Returns the transfers of a collectible between owners, newest first. The oldest one comes from the zero
 * address, which stands for the creation of the collectible.
 */
export function getCollectibleTransfers(contract: string, tokenId: string, wallet: Wallet, world: World) {
  const random = createRandomFor(contract, Number(tokenId));
  const previousOwners = Array.from({ length: random.below(9) }, (_, index) =>
    createNamedAddress(`${contract}:${tokenId}:${index}`),
  );
  const owners = [wallet.address, ...previousOwners, ZERO_ADDRESS];
  const transferInterval = milliseconds({ days: 9, hours: 5 });
  return owners.slice(1).map((from, index) => ({
    from_address: from,
    to_address: owners[index],
    transaction_hash: `0x${random.hex(64)}`,
    timestamp: world.clock.iso(-(index + 1) * transferInterval),
    transaction_type: 'Single',
    value: '0',
  }));
}

export interface PoapEvent {
  id: number;
  name: string;
  description: string;
  city: string;
  country: string;
  start: string;
  holders: number;
}

export const poapEvents: PoapEvent[] = [
  ['Feria de Ciencias', 'Córdoba', 'Argentina', '2024-09-14', 36],
  ['Night of the Builders', 'Montevideo', 'Uruguay', '2024-03-02', 210],
  ['Encontro de Cripto', 'São Paulo', 'Brasil', '2023-11-18', 87],
  ['First Workshop', 'Buenos Aires', 'Argentina', '2023-05-06', 1],
  ['Maratón de Código', 'Bogotá', 'Colombia', '2022-08-20', 54],
].map(([name, city, country, start, holders], index) => ({
  id: 1001 + index,
  name: String(name),
  description: `For everybody who was there on that day in ${city}.`,
  city: String(city),
  country: String(country),
  start: String(start),
  holders: Number(holders),
}));

/** The ids of the events whose badges can be claimed, by the code for claiming them. */
const eventIdsByCode: Record<string, number> = { feria2024: 1001, maraton: 1005 };
const EXPIRED_CODE = 'vencido';

/** The badges that were claimed, by wallet address and code. */
const getClaims = createWorldState(() => new Map<string, { event: PoapEvent; at: number }>());
const getClaimKey = ({ address }: Wallet, code: string) => `${address}:${code}`;

export const findClaim = (wallet: Wallet, code: string, world: World) =>
  getClaims(world).get(getClaimKey(wallet, code));

/** Claims the badge for a code. Returns undefined if the code is unknown. */
export function claimPoap(wallet: Wallet, code: string, world: World): PoapEvent | 'expired' | undefined {
  if (code === EXPIRED_CODE) return 'expired';
  const event = poapEvents.find(({ id }) => id === eventIdsByCode[code]);
  if (event) getClaims(world).set(getClaimKey(wallet, code), { event, at: world.clock.now() });
  return event;
}

/** Returns the badges of a wallet, latest event first: its initial badges and those that were claimed. */
export function getPoaps(wallet: Wallet, world: World) {
  const initialEvents = wallet.owner.email === 'argentina@zelto.test' ? poapEvents.slice(1, 4) : [];
  const claimedEvents = [...getClaims(world)]
    .filter(([key]) => key.startsWith(`${wallet.address}:`))
    .map(([, { event }]) => event);
  return [...claimedEvents, ...initialEvents]
    .sort((a, b) => b.start.localeCompare(a.start))
    .map((event) => ({ tokenId: String(event.id * 1000 + 7), event }));
}
