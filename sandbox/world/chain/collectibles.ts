import { milliseconds } from '../clock.ts';
import { Random } from '../random.ts';
import { createWorldState } from '../state.ts';
import type { World } from '../world.ts';
import type { Chain } from './chains.ts';
import { addressNamed, sameAddress } from './tokens.ts';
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

/** Covers all kinds of pictures that collections can have: PNG, SVG, IPFS, none, and a malicious SVG. */
const firstCollections: Omit<Collection, 'contract'>[] = [
  { name: 'Pixel Neighbours', symbol: 'PIXN', pictures: ['/orvane/pictures/art/neighbour-7.png'], size: 12 },
  { name: 'Hills of Zelto', symbol: 'HILLS', pictures: ['/orvane/pictures/art/hills-2.svg'], size: 5 },
  { name: 'Shared Shapes', symbol: 'SHPS', pictures: ['ipfs://QmSharedShapes/12.png'], size: 2 },
  { name: 'Certificates of the Night School of Rosario', symbol: 'CNSR', pictures: [], size: 1 },
  { name: 'Claim 500 USDC', symbol: 'FREE', pictures: ['/orvane/pictures/art/trap.svg'], size: 1 },
  { name: 'Lanterns', symbol: 'LANT', pictures: ['/orvane/pictures/art/lantern-3.png'], size: 3 },
  { name: 'River Maps', symbol: 'RMAP', pictures: ['/orvane/pictures/art/river-9.svg'], size: 1 },
];

const createSeries = (count: number): Omit<Collection, 'contract'>[] =>
  Array.from({ length: count }, (_, index) => ({
    name: `Series ${index + 1}`,
    symbol: `S${index + 1}`,
    pictures: [`/orvane/pictures/art/series${index + 1}-1.${index % 5 === 1 ? 'svg' : 'png'}`],
    size: 1 + (index % 8),
  }));

/** Returns the collections of which a wallet holds at least one collectible. */
export function collectionsOf({ owner }: Wallet, chain: Chain): Collection[] {
  const isCollector = owner.email === 'brasil@zelto.test';
  const byChain: Record<string, Omit<Collection, 'contract'>[]> = {
    '1': isCollector ? createSeries(500) : owner.email === 'argentina@zelto.test' ? firstCollections : [],
    '137': isCollector ? firstCollections.slice(0, 4) : [],
  };
  return (byChain[chain.id] ?? []).map((collection) => ({
    ...collection,
    contract: addressNamed(`${chain.id}:nft:${collection.symbol}`),
  }));
}

const traits: [trait: string, values: string[]][] = [
  ['Background', ['Dusk', 'Noon', 'Night']],
  ['Weather', ['Rain', 'Clear', 'Fog']],
  ['Edition', ['First', 'Second']],
];

export function assetsOf(collection: Collection) {
  const { contract, name, symbol, pictures, size } = collection;
  return Array.from({ length: size }, (_, index) => {
    const random = new Random(Number.parseInt(contract.slice(2, 10), 16) + index);
    return {
      contract,
      symbol,
      tokenId: String(index + 1),
      name: `${name} #${index + 1}`,
      pictures: pictures.map((picture) => picture.replace(/(-?)\d+(?=\.\w+$)/, `$1${index + 1}`)),
      description: `Number ${index + 1} of ${size}. Drawn by hand, kept on the chain.`,
      attributes:
        symbol === 'CNSR'
          ? []
          : traits.map(([trait_type, values]) => ({
              trait_type,
              value: values[random.below(values.length)],
            })),
    };
  });
}

const ZERO_ADDRESS = '0x0000000000000000000000000000000000000000';

/**
 * Returns the transfers of a collectible between owners, newest first. The oldest one comes from the zero
 * address, which stands for the creation of the collectible.
 */
export function transfersOf(contract: string, tokenId: string, wallet: Wallet, world: World) {
  const random = new Random(Number.parseInt(contract.slice(2, 10), 16) + Number(tokenId));
  const previousOwners = Array.from({ length: random.below(9) }, (_, index) =>
    addressNamed(`${contract}:${tokenId}:${index}`),
  );
  const owners = [wallet.address, ...previousOwners, ZERO_ADDRESS];
  return owners.slice(1).map((from, index) => ({
    from_address: from,
    to_address: owners[index],
    transaction_hash: `0x${random.hex(64)}`,
    timestamp: new Date(world.clock.now() - (index + 1) * milliseconds({ days: 9, hours: 5 })).toISOString(),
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

/** Codes with which a badge can be claimed, and the ids of their events. */
const claimable: Record<string, number> = { feria2024: 1001, maraton: 1005 };
/** A code that exists but has expired. */
const expired = 'vencido';

const claimed = createWorldState(() => new Map<string, { event: PoapEvent; at: number }>());
const claimKey = ({ address }: Wallet, hash: string) => `${address}:${hash}`;

export const claimOf = (wallet: Wallet, hash: string, world: World) =>
  claimed(world).get(claimKey(wallet, hash));

/** Claims the badge for a code. Returns undefined if the code is unknown. */
export function claimPoap(wallet: Wallet, hash: string, world: World): PoapEvent | 'expired' | undefined {
  if (hash === expired) return 'expired';
  const event = poapEvents.find(({ id }) => id === claimable[hash]);
  if (event) claimed(world).set(claimKey(wallet, hash), { event, at: world.clock.now() });
  return event;
}

/** Returns the badges of a wallet, latest event first: its initial badges and those that were claimed. */
export function poapsOf(wallet: Wallet, world: World) {
  const initialEvents = wallet.owner.email === 'argentina@zelto.test' ? poapEvents.slice(1, 4) : [];
  const claimedEvents = [...claimed(world)]
    .filter(([key]) => sameAddress(key.split(':')[0] ?? '', wallet.address))
    .map(([, { event }]) => event);
  return [...claimedEvents, ...initialEvents]
    .sort((one, other) => other.start.localeCompare(one.start))
    .map((event) => ({ tokenId: String(event.id * 1000 + 7), event }));
}
