import { getAddress, hexToBytes, isAddress, stringToBytes } from 'viem/utils';
import { isEncodable } from '../transactions/tokenCalls';
import { chainOf, kindOf, RPCMethod } from './protocol';
import { safeJsonParse } from './safeJson';
import { isBytes, readTypedData, type TypedData } from './typedData';

/** The part of a request that the site has written. */
type Asked = Parameters<typeof chainOf>[0] & { params: { request: { method: string; params: unknown } } };

/** Not strict: sites often write addresses without the capitals of the checksum. */
const isAccount = (value: unknown): value is string =>
  typeof value === 'string' && isAddress(value, { strict: false });

/** In characters: no network takes a longer transaction. */
const LONGEST_DATA = 262_144;

const isData = (value: unknown): value is `0x${string}` =>
  typeof value === 'string' && value.length <= LONGEST_DATA && isBytes(value);

/** What a request asks to be signed as a text, and with which other parameter. The request stays as it is. */
export function messageOf(method: string, params: readonly unknown[]): { message: string; password: string } {
  const [first, second] = params;
  const isOneAccount = isAccount(first) !== isAccount(second);
  const isAddressFirst = isOneAccount ? isAccount(first) : method === RPCMethod.Sign;
  const [password, message] = isAddressFirst ? [first, second] : [second, first];
  const textOf = (given: unknown) => (typeof given === 'string' ? given : '');
  return { message: textOf(message), password: textOf(password) };
}

/** Bytes that are a text, as that text. */
export function readable(message: string): string {
  if (!isBytes(message) || message === '0x') return message;
  try {
    // Without its mark at the beginning a text would be shorter than what is signed.
    return new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(hexToBytes(message));
  } catch {
    return message;
  }
}

const HASH_BYTES = 32;

/** Bytes written as hexadecimal digits, with blanks or without, or in base64. */
const WRITTEN_BYTES = /^\s*(0x[\da-f\s]*|([\da-f]\s*){40,}|[\w+/-]{40,}={0,2}\s*)$/i;

/** Words, numbers and names such as "OpenSea", in the letters of our customers' languages and with one or two signs between them. */
const PLAIN_WORDS =
  /^([ \n.,:!?¡¿'/-]{0,2}(\d+|[A-ZÀ-Þ]+|[A-ZÀ-Þ]?[a-zªºß-ÿ]+([A-ZÀ-Þ][a-zß-ÿ]+)?)(?![\dA-Za-zªºÀ-ÿ]))+[ \n.,:!?¡¿'/-]{0,2}$/;

/**
 * Whether a text may stand for bytes. Whoever tries orders for some minutes finds one whose hash can be read as a text, but
 * nobody finds one that reads as plain words: of 2^74 hashes a single one does.
 */
const isLikeBytes = (text: string) =>
  WRITTEN_BYTES.test(text) ||
  /(?!\s)\p{Cc}/u.test(text) ||
  (stringToBytes(text).length === HASH_BYTES && !PLAIN_WORDS.test(text));

/**
 * Whether somebody who reads a message can't know what its signature does. Bare bytes may be the hash of an order or a transaction,
 * and a contract may let others take the customer's tokens for a message of its own.
 */
export const isUnexplained = (message: string | TypedData): boolean =>
  typeof message === 'string' ? isLikeBytes(message) : Boolean(message.domain.verifyingContract);

/** The first parameter that isn't the account, read when it is a text. */
export function getSignTypedDataParamsData(params: readonly unknown[]): unknown {
  const data = params.find((param) => !isAccount(param));
  return typeof data === 'string' ? safeJsonParse(data) : data;
}

/** What is shown of a request to sign something, and by whom. */
export function parseRPCParams({ method, params }: { method: string; params: unknown }): {
  address?: string;
  message?: string | TypedData;
} {
  const list = Array.isArray(params) ? params : [];
  const kind = kindOf(method);
  if (kind === 'message') {
    const { message, password } = messageOf(method, list);
    return { address: isAccount(password) ? getAddress(password) : undefined, message: readable(message) };
  }
  const account = list.find(isAccount);
  const address = account && getAddress(account);
  if (kind === 'typedData' || kind === 'oldTypedData') {
    return { address, message: readTypedData(getSignTypedDataParamsData(list)) };
  }
  return method === RPCMethod.SendTransaction && isAccount(list[0]?.from)
    ? { address: getAddress(list[0].from) }
    : {};
}

export interface DappTransaction {
  /** Nobody: it creates a contract. */
  to?: string;
  /** Of the network's coin, in wei: plain digits. */
  value: string;
  data: string;
}

/** Plain digits of a whole number, in whichever way a site writes it. */
function readUnits(value: unknown): string | undefined {
  const text = String(value || '0');
  if (text === '0x') return '0';
  return /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(text) && isEncodable(text)
    ? BigInt(text).toString()
    : undefined;
}

/**
 * What is shown, and then sent; nothing for a request that can't be read to the last digit. Its fees and its place among
 * the account's transactions are the wallet's.
 */
export function transactionOf({ params }: Asked): DappTransaction | undefined {
  const given = Array.isArray(params.request.params) ? params.request.params[0] : undefined;
  if (typeof given !== 'object' || given === null) return undefined;
  const to = given.to || undefined;
  const data = given.data || given.input || '0x';
  const value = readUnits(given.value);
  if (value === undefined || !isData(data) || (to ? !isAccount(to) : data === '0x')) return undefined;
  if (given.chainId && readUnits(given.chainId) !== chainOf({ params })) return undefined;
  return { to, value, data };
}

/** In characters. Nobody reads more, and a phone would take long to show it. */
const LONGEST = 100_000;

/** Whether a request is for this account, and the customer can be shown what it is about. */
export function isAnswerable({ params }: Asked, account: string): boolean {
  const isOwn = (named: unknown) => String(named).toLowerCase() === account.toLowerCase();
  const { method, params: given } = params.request;
  // A network that the wallet doesn't have is shown by this, and a site could write anything there.
  if (!/^\d{1,20}$/.test(chainOf({ params }))) return false;
  if (kindOf(method) === 'transaction') {
    const from = Array.isArray(given) ? given[0]?.from : undefined;
    return transactionOf({ params }) !== undefined && (!from || isOwn(from));
  }
  if (!Array.isArray(given) || JSON.stringify(given).length > LONGEST) return false;
  const { address, message } = parseRPCParams({ method, params: given });
  if (!message || !isOwn(address)) return false;
  // A signature for another network could be misused there.
  const chainId = typeof message === 'object' ? message.domain.chainId : undefined;
  return chainId === undefined || readUnits(chainId) === chainOf({ params });
}

const word = (hex: string) => hex.replace(/^0x/, '').padStart(64, '0');

/** Joins the parts of a signature as sites expect them. Here `v` is 0 or 1, there 27 or 28. */
export const rpcSignature = ({ v, r, s }: { v: string; r: string; s: string }): string =>
  `0x${word(r)}${word(s)}${(27 + Number(v)).toString(16).padStart(2, '0')}`;
