import { blake2b } from '@noble/hashes/blake2.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { base32, base58, bech32, bech32m, createBase58check, hex } from '@scure/base';
import { getCrc16 } from './crc16.ts';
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
  minAmount?: string;
  maxAmount?: string;
  isAddress(text: string): boolean;
  /** Makes an address out of 64 hexadecimal digits. */
  create(digits: string): string;
}

const base58check = createBase58check(sha256);

/** Whether `check` returns true. An exception counts as false, because decoders throw for invalid text. */
function passes(check: () => boolean): boolean {
  try {
    return check();
  } catch {
    return false;
  }
}

/** Returns `prefix` followed by `length` bytes from the hexadecimal digits, which are repeated if needed. */
const createBytes = (digits: string, length: number, ...prefix: number[]): Uint8Array =>
  Uint8Array.from([...prefix, ...hex.decode(digits.repeat(2).slice(0, 2 * length))]);

/** Whether the text is an address of one version byte and a hash of 20 bytes. */
const isBase58Address = (text: string, ...versions: number[]) =>
  passes(() => {
    const decoded = base58check.decode(text);
    return decoded.length === 21 && versions.includes(decoded[0] ?? -1);
  });

/**
 * SegWit addresses of version 0 use bech32 and hold 20 or 32 bytes, those of version 1 use bech32m and hold
 * 32. Later versions aren't accepted.
 */
const isSegwitAddress = (prefix: string, text: string) =>
  [
    { encoding: bech32, version: 0, lengths: [20, 32] },
    { encoding: bech32m, version: 1, lengths: [32] },
  ].some(({ encoding, version, lengths }) =>
    passes(() => {
      const decoded = encoding.decode(text as `${string}1${string}`);
      const [decodedVersion = 0, ...program] = decoded.words;
      const { length } = encoding.fromWords(program);
      return decoded.prefix === prefix && decodedVersion === version && lengths.includes(length);
    }),
  );

const createSegwitAddress = (prefix: string, digits: string) =>
  bech32.encode(prefix, [0, ...bech32.toWords(createBytes(digits, 20))]);

/** The checksum of Stellar keys: CRC-16/XMODEM, low byte first. */
function getStellarChecksum(data: Uint8Array): number[] {
  const crc = getCrc16(data, 0);
  return [crc & 0xff, crc >> 8];
}

/** The first byte of the keys that name an account. In Base32, it is the letter "G". */
const STELLAR_ACCOUNT = 6 << 3;
const encodeStellar = (body: Uint8Array) =>
  base32.encode(Uint8Array.from([...body, ...getStellarChecksum(body)]));

/** The first byte of addresses on the network itself, as opposed to its parachains. */
const POLKADOT = 0;
function encodePolkadot(body: Uint8Array): string {
  const hashPrefix = new TextEncoder().encode('SS58PRE');
  const hash = blake2b(Uint8Array.from([...hashPrefix, ...body]));
  const checksum = hash.slice(0, 2);
  return base58.encode(Uint8Array.from([...body, ...checksum]));
}

/**
 * Writes an Ethereum address. Its capital letters are the checksum: a letter is a capital if the hash of the
 * lower-case address has a digit of 8 or more in the same place.
 */
function encodeEthereum(digits: string): string {
  const lowerCaseDigits = digits.toLowerCase();
  const hash = hex.encode(keccak_256(new TextEncoder().encode(lowerCaseDigits)));
  const checksummedDigits = [...lowerCaseDigits].map((digit, index) => {
    const isCapital = Number.parseInt(hash[index] ?? '', 16) >= 8;
    return isCapital ? digit.toUpperCase() : digit;
  });
  return `0x${checksummedDigits.join('')}`;
}

const ethereumAddress = {
  isAddress(text: string) {
    if (!/^0x[\da-f]{40}$/i.test(text)) return false;
    const hasNoChecksum = text === text.toLowerCase();
    return hasNoChecksum || text === encodeEthereum(text.slice(2));
  },
  create: (digits: string) => encodeEthereum(digits.slice(0, 40)),
};

const networks: Network[] = [
  {
    code: 'bitcoin',
    name: 'Bitcoin',
    standard: 'Bitcoin',
    logo: 'btc',
    deliverTime: 30,
    feeInDollars: 3,
    isAddress: (text) => isBase58Address(text, 0, 5) || isSegwitAddress('bc', text),
    create: (digits) => createSegwitAddress('bc', digits),
  },
  {
    code: 'lightning',
    name: 'Lightning Network',
    standard: 'Lightning',
    logo: 'lightning',
    deliverTime: 1,
    feeInDollars: 0,
    minAmount: '0.000001',
    maxAmount: '0.5',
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
    create: (digits) => base58check.encode(createBytes(digits, 20, 0x41)),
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
      passes(() => {
        const body = base32.decode(text).slice(0, -2);
        return body.length === 33 && body[0] === STELLAR_ACCOUNT && encodeStellar(body) === text;
      }),
    create: (digits) => encodeStellar(createBytes(digits, 32, STELLAR_ACCOUNT)),
  },
  {
    code: 'cardano',
    name: 'Cardano',
    standard: 'Cardano',
    logo: 'ada',
    deliverTime: 5,
    feeInDollars: 0.2,
    isAddress: (text) => passes(() => bech32.decodeToBytes(text).prefix === 'addr'),
    create(digits) {
      const words = bech32.toWords(createBytes(digits, 56, 1));
      // These addresses are longer than the 90 characters that Bech32 allows by default.
      const hasLengthLimit = false;
      return bech32.encode('addr', words, hasLengthLimit);
    },
  },
  {
    code: 'litecoin',
    name: 'Litecoin',
    standard: 'Litecoin',
    logo: 'ltc',
    deliverTime: 10,
    feeInDollars: 0.1,
    isAddress: (text) => isBase58Address(text, 0x30, 0x32) || isSegwitAddress('ltc', text),
    create: (digits) => createSegwitAddress('ltc', digits),
  },
  {
    code: 'dogecoin',
    name: 'Dogecoin',
    standard: 'Dogecoin',
    logo: 'doge',
    deliverTime: 10,
    feeInDollars: 0.5,
    isAddress: (text) => isBase58Address(text, 0x1e, 0x16),
    create: (digits) => base58check.encode(createBytes(digits, 20, 0x1e)),
  },
  {
    code: 'polkadot',
    name: 'Polkadot',
    standard: 'Polkadot',
    logo: 'dot',
    deliverTime: 2,
    feeInDollars: 0.2,
    isAddress: (text) =>
      passes(() => {
        const body = base58.decode(text).slice(0, 33);
        return body[0] === POLKADOT && encodePolkadot(body) === text;
      }),
    create: (digits) => encodePolkadot(createBytes(digits, 32, POLKADOT)),
  },
  {
    code: 'solana',
    name: 'Solana',
    standard: 'Solana',
    logo: 'sol',
    deliverTime: 1,
    feeInDollars: 0.02,
    isAddress: (text) => passes(() => base58.decode(text).length === 32),
    create: (digits) => base58.encode(createBytes(digits, 32)),
  },
];

export const networksByCode = new Map(networks.map((network) => [network.code, network]));
