import { blake2b } from '@noble/hashes/blake2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { base32, base58, bech32, bech32m, createBase58check, hex } from '@scure/base';
import { createLnurl, isLightningDestination } from './lightning.ts';

export interface Network {
  code: string;
  name: string;
  standard: string;
  /** The ticker whose logo is shown for the network. */
  logo: string;
  useMemo?: boolean;
  /** Minutes. */
  deliverTime: number;
  feeInDollars: number;
  /** The smallest and largest transfer, in coins. */
  least?: string;
  most?: string;
  isAddress(text: string): boolean;
  /** Makes an address out of 64 hexadecimal digits. */
  create(digits: string): string;
}

const checked58 = createBase58check(sha256);

/** Whether `read` returns true. An exception counts as false, because decoders throw for invalid text. */
function returnsTrue(read: () => boolean): boolean {
  try {
    return read();
  } catch {
    return false;
  }
}

/** Returns `prefix` followed by the first `length` bytes of `digits`. */
const bytes = (digits: string, length: number, ...prefix: number[]): Uint8Array =>
  Uint8Array.from([...prefix, ...hex.decode(digits.repeat(2).slice(0, 2 * length))]);

const isBase58Address = (text: string, ...versions: number[]) =>
  returnsTrue(() => {
    const decoded = checked58.decode(text);
    return decoded.length === 21 && versions.includes(decoded[0] ?? -1);
  });

/**
 * SegWit addresses of version 0 use bech32 and hold 20 or 32 bytes, those of version 1 use bech32m and hold
 * 32. Later versions aren't accepted.
 */
const isSegwit = (prefix: string, text: string) =>
  [bech32, bech32m].some((code, index) =>
    returnsTrue(() => {
      const decoded = code.decode(text as `${string}1${string}`);
      const [version = 0, ...program] = decoded.words;
      const { length } = code.fromWords(program);
      const lengths = version === 0 ? [20, 32] : version === 1 ? [32] : [];
      return decoded.prefix === prefix && version > 0 === index > 0 && lengths.includes(length);
    }),
  );

const segwit = (prefix: string, digits: string) =>
  bech32.encode(prefix, [0, ...bech32.toWords(bytes(digits, 20))]);

/** The checksum of Stellar keys: CRC-16/XMODEM, low byte first. */
function crc16(data: Uint8Array): number[] {
  let crc = 0;
  for (const byte of data) {
    crc ^= byte << 8;
    for (let bit = 0; bit < 8; bit++) crc = (crc & 0x8000 ? (crc << 1) ^ 0x1021 : crc << 1) & 0xffff;
  }
  return [crc & 0xff, crc >> 8];
}
const STELLAR_ACCOUNT = 6 << 3;
const writeStellar = (body: Uint8Array) => base32.encode(Uint8Array.from([...body, ...crc16(body)]));

const POLKADOT = 0;
function writePolkadot(body: Uint8Array): string {
  const prefix = new TextEncoder().encode('SS58PRE');
  const hash = blake2b(Uint8Array.from([...prefix, ...body]));
  return base58.encode(Uint8Array.from([...body, ...hash.slice(0, 2)]));
}

/**
 * Writes an Ethereum address. Its capital letters are the checksum: a letter is a capital if the hash of the
 * lower-case address has a digit of 8 or more in the same place.
 */
function writeEthereum(digits: string): string {
  const small = digits.toLowerCase();
  const hash = hex.encode(keccak_256(new TextEncoder().encode(small)));
  return `0x${[...small].map((digit, index) => (Number.parseInt(hash[index] ?? '', 16) >= 8 ? digit.toUpperCase() : digit)).join('')}`;
}

const ethereumAddress = {
  isAddress(text: string) {
    const isWhole = /^0x[\da-f]{40}$/i.test(text);
    return isWhole && (text === text.toLowerCase() || text === writeEthereum(text.slice(2)));
  },
  create: (digits: string) => writeEthereum(digits.slice(0, 40)),
};

const networks: Network[] = [
  {
    code: 'bitcoin',
    name: 'Bitcoin',
    standard: 'Bitcoin',
    logo: 'btc',
    deliverTime: 30,
    feeInDollars: 3,
    isAddress: (text) => isBase58Address(text, 0, 5) || isSegwit('bc', text),
    create: (digits) => segwit('bc', digits),
  },
  {
    code: 'lightning',
    name: 'Lightning Network',
    standard: 'Lightning',
    logo: 'lightning',
    deliverTime: 1,
    feeInDollars: 0,
    least: '0.000001',
    most: '0.5',
    isAddress: isLightningDestination,
    create: createLnurl,
  },
  {
    code: 'ethereum',
    name: 'Ethereum',
    standard: 'ERC-20',
    logo: 'eth',
    deliverTime: 5,
    feeInDollars: 2,
    ...ethereumAddress,
  },
  {
    code: 'polygon',
    name: 'Polygon',
    standard: 'Polygon',
    logo: 'matic',
    deliverTime: 2,
    feeInDollars: 0.1,
    ...ethereumAddress,
  },
  {
    code: 'arbitrum',
    name: 'Arbitrum',
    standard: 'Arbitrum',
    logo: 'arb',
    deliverTime: 2,
    feeInDollars: 0.2,
    ...ethereumAddress,
  },
  {
    code: 'optimism',
    name: 'Optimism',
    standard: 'Optimism',
    logo: 'op',
    deliverTime: 2,
    feeInDollars: 0.2,
    ...ethereumAddress,
  },
  {
    code: 'bsc',
    name: 'BSC',
    standard: 'BEP-20',
    logo: 'bnb',
    deliverTime: 2,
    feeInDollars: 0.3,
    ...ethereumAddress,
  },
  {
    code: 'zurchain',
    name: 'ZurChain',
    standard: 'ZurChain',
    logo: 'zur',
    deliverTime: 2,
    feeInDollars: 0.01,
    ...ethereumAddress,
  },
  {
    code: 'tron',
    name: 'Tron',
    standard: 'TRC-20',
    logo: 'trx',
    deliverTime: 2,
    feeInDollars: 1,
    isAddress: (text) => isBase58Address(text, 0x41),
    create: (digits) => checked58.encode(bytes(digits, 20, 0x41)),
  },
  {
    code: 'stellar',
    name: 'Stellar',
    standard: 'Stellar',
    logo: 'xlm',
    useMemo: true,
    deliverTime: 1,
    feeInDollars: 0.01,
    isAddress: (text) =>
      returnsTrue(() => {
        const body = base32.decode(text).slice(0, -2);
        return body.length === 33 && body[0] === STELLAR_ACCOUNT && writeStellar(body) === text;
      }),
    create: (digits) => writeStellar(bytes(digits, 32, STELLAR_ACCOUNT)),
  },
  {
    code: 'cardano',
    name: 'Cardano',
    standard: 'Cardano',
    logo: 'ada',
    deliverTime: 5,
    feeInDollars: 0.2,
    isAddress: (text) => returnsTrue(() => bech32.decodeToBytes(text).prefix === 'addr'),
    create: (digits) => bech32.encode('addr', bech32.toWords(bytes(digits, 56, 1)), false),
  },
  {
    code: 'litecoin',
    name: 'Litecoin',
    standard: 'Litecoin',
    logo: 'ltc',
    deliverTime: 10,
    feeInDollars: 0.1,
    isAddress: (text) => isBase58Address(text, 0x30, 0x32) || isSegwit('ltc', text),
    create: (digits) => segwit('ltc', digits),
  },
  {
    code: 'dogecoin',
    name: 'Dogecoin',
    standard: 'Dogecoin',
    logo: 'doge',
    deliverTime: 10,
    feeInDollars: 0.5,
    isAddress: (text) => isBase58Address(text, 0x1e, 0x16),
    create: (digits) => checked58.encode(bytes(digits, 20, 0x1e)),
  },
  {
    code: 'polkadot',
    name: 'Polkadot',
    standard: 'Polkadot',
    logo: 'dot',
    deliverTime: 2,
    feeInDollars: 0.2,
    isAddress: (text) => returnsTrue(() => writePolkadot(base58.decode(text).slice(0, 33)) === text),
    create: (digits) => writePolkadot(bytes(digits, 32, POLKADOT)),
  },
  {
    code: 'solana',
    name: 'Solana',
    standard: 'Solana',
    logo: 'sol',
    deliverTime: 1,
    feeInDollars: 0.02,
    isAddress: (text) => returnsTrue(() => base58.decode(text).length === 32),
    create: (digits) => base58.encode(bytes(digits, 32)),
  },
];

export const networksByCode = new Map(networks.map((network) => [network.code, network]));
