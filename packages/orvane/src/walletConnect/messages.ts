import { getAddress, hexToBytes, isAddress, stringToBytes } from 'viem/utils';
import type { FeeFields } from '../transactions/gasModel';
import { isEncodable } from '../transactions/tokenCalls';
import { getChainId, getOrigin, getRequestKind, RPCMethod } from './protocol';
import { safeJsonParse } from './safeJson';
import { isBytes, readTypedData, type TypedData } from './typedData';

/** The part of a request that the site has written. */
type SiteRequest = Parameters<typeof getChainId>[0] & {
  params: { request: { method: string; params: unknown } };
};

/** Not strict: sites often write addresses without the capitals of the checksum. */
const isAccount = (value: unknown): value is string =>
  typeof value === 'string' && isAddress(value, { strict: false });

/** In characters. No network accepts a transaction with more data. */
const MAX_DATA_LENGTH = 262_144;

const isData = (value: unknown): value is `0x${string}` =>
  typeof value === 'string' && value.length <= MAX_DATA_LENGTH && isBytes(value);

/**
 * Finds the message to be signed among the parameters of a request, and the other parameter, which should be
 * the account. `params` isn't changed.
 */
export function parseMessage(
  method: string,
  params: readonly unknown[],
): { message: string; password: string } {
  const [first, second] = params;
  const isOnlyOneAccount = isAccount(first) !== isAccount(second);
  const isAccountFirst = isOnlyOneAccount ? isAccount(first) : method === RPCMethod.Sign;
  const [password, message] = isAccountFirst ? [first, second] : [second, first];
  const toText = (value: unknown) => (typeof value === 'string' ? value : '');
  return { message: toText(message), password: toText(password) };
}

/** Decodes a message if it consists of bytes that are text. Returns any other message unchanged. */
export function readable(message: string): string {
  if (!isBytes(message) || message === '0x') return message;
  try {
    // `ignoreBOM` keeps a byte order mark at the beginning. Without the mark, the text would be shorter than
    // what is signed.
    return new TextDecoder('utf-8', { fatal: true, ignoreBOM: true }).decode(hexToBytes(message));
  } catch {
    return message;
  }
}

const HASH_BYTES = 32;

/** Bytes written as hexadecimal digits, with blanks or without, or in base64. */
const WRITTEN_BYTES = /^\s*(0x[\da-f\s]*|([\da-f]\s*){40,}|[\w+/-]{40,}={0,2}\s*)$/i;

/**
 * Words, numbers and names such as "OpenSea", in the letters of our customers' languages and with at most two
 * spaces or punctuation marks between them.
 */
const PLAIN_WORDS =
  /^([ \n.,:!?¡¿'/-]{0,2}(\d+|[A-ZÀ-Þ]+|[A-ZÀ-Þ]?[a-zªºß-ÿ]+([A-ZÀ-Þ][a-zß-ÿ]+)?)(?![\dA-Za-zªºÀ-ÿ]))+[ \n.,:!?¡¿'/-]{0,2}$/;

/**
 * Whether a text may really be bytes, such as the hash of a trade order. An attacker can try out orders until
 * the hash of one is readable text, which takes only minutes. But only one hash in 2^74 consists of plain
 * words, so plain words are trusted.
 */
function isLikeBytes(text: string): boolean {
  const hasControlCharacters = /(?!\s)\p{Cc}/u.test(text);
  if (WRITTEN_BYTES.test(text) || hasControlCharacters) return true;
  const hasHashLength = stringToBytes(text).length === HASH_BYTES;
  return hasHashLength && !PLAIN_WORDS.test(text);
}

const getHost = (address: string) => getOrigin(address).replace(/^https?:\/\//, '');

/**
 * Whether a text, in the wording of EIP-4361, logs in to another site than the one that wants it signed. Many
 * sites give their main address, but log in to a subdomain such as "app", or leave out "www".
 */
function isLoginElsewhere(text: string, siteUrl: string): boolean {
  const [, address] = /^(\S+) wants you to sign in with your Ethereum account:/.exec(text) ?? [];
  if (address === undefined) return false;
  const [host, siteHost] = [getHost(address), getHost(siteUrl)];
  return !`.${host}`.endsWith(`.${siteHost}`) && `www.${host}` !== siteHost;
}

/**
 * Whether a message doesn't tell the customer what its signature does. Raw bytes may be the hash of an order
 * or a transaction, and typed data for a contract may allow others to take the customer's tokens. With a login
 * to another site, this one could act there in the customer's name.
 */
export const isUnexplained = (message: string | TypedData, siteUrl: string): boolean =>
  typeof message === 'string'
    ? isLikeBytes(message) || isLoginElsewhere(message, siteUrl)
    : Boolean(message.domain.verifyingContract);

/** Returns the first parameter that isn't an account, parsed if it is a string. */
export function getSignTypedDataParamsData(params: readonly unknown[]): unknown {
  const data = params.find((param) => !isAccount(param));
  return typeof data === 'string' ? safeJsonParse(data) : data;
}

/** Returns the account that a request names and, for a signature, the message as it is shown. */
export function parseRPCParams({ method, params }: { method: string; params: unknown }): {
  address?: string;
  message?: string | TypedData;
} {
  const paramList = Array.isArray(params) ? params : [];
  const kind = getRequestKind(method);
  if (kind === 'message') {
    const { message, password } = parseMessage(method, paramList);
    return { address: isAccount(password) ? getAddress(password) : undefined, message: readable(message) };
  }
  const account = paramList.find(isAccount);
  const address = account && getAddress(account);
  if (kind === 'typedData' || kind === 'oldTypedData') {
    return { address, message: readTypedData(getSignTypedDataParamsData(paramList)) };
  }
  const sender = paramList[0]?.from;
  return method === RPCMethod.SendTransaction && isAccount(sender) ? { address: getAddress(sender) } : {};
}

export interface DappTransaction {
  /** Undefined if the transaction creates a contract. */
  to?: string;
  /** The amount of the network's coin, in wei and plain digits. */
  value: string;
  data: string;
}

/** Converts a whole number, in any form that sites use, to plain digits. Undefined if it is invalid. */
function readUnits(value: unknown): string | undefined {
  const text = String(value || '0');
  if (text === '0x') return '0';
  const isWholeNumber = /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(text);
  return isWholeNumber && isEncodable(text) ? BigInt(text).toString() : undefined;
}

/**
 * Returns the transaction as it is shown and then signed, or undefined if a part of it can't be read exactly.
 * The site's fees and nonce aren't part of it, because the wallet sets its own for what it sends.
 */
export function parseTransaction({ params }: SiteRequest): DappTransaction | undefined {
  const rawTransaction = Array.isArray(params.request.params) ? params.request.params[0] : undefined;
  if (typeof rawTransaction !== 'object' || rawTransaction === null) return undefined;
  const to = rawTransaction.to || undefined;
  const data = rawTransaction.data || rawTransaction.input || '0x';
  const value = readUnits(rawTransaction.value);
  // A transaction without a recipient creates a contract from its data.
  const isRecipientValid = to ? isAccount(to) : data !== '0x';
  if (value === undefined || !isData(data) || !isRecipientValid) return undefined;
  if (rawTransaction.chainId && readUnits(rawTransaction.chainId) !== getChainId({ params }))
    return undefined;
  return { to, value, data };
}

const readGivenUnits = (value: unknown) => ((value ?? '') === '' ? undefined : readUnits(value));

/**
 * Returns the nonce, the gas limit as the site writes it, and the fees of a transaction that is only signed,
 * since the site sends it itself. The signature fits only with exactly these, so the result is undefined if the
 * site hasn't set all of them.
 */
export function parseSiteTerms({
  params,
}: SiteRequest): { nonce: string; gas?: string; fees: FeeFields } | undefined {
  const { method, params: rpcParams } = params.request;
  if (method !== RPCMethod.SignTransaction || !Array.isArray(rpcParams)) return undefined;
  const { accessList, gas, ...fields } = rpcParams[0] ?? {};
  const givenNonce = readGivenUnits(fields.nonce);
  const gasLimit = readGivenUnits(gas ?? fields.gasLimit);
  const gasPrice = readGivenUnits(fields.gasPrice);
  const maxFeePerGas = readGivenUnits(fields.maxFeePerGas);
  const maxPriorityFeePerGas = readGivenUnits(fields.maxPriorityFeePerGas);
  const type = readGivenUnits(fields.type);
  // The back end signs transactions without an access list.
  if (!givenNonce || !gasLimit || accessList?.length > 0) return undefined;
  // Hexadecimal, like the nonce of the wallet's own transactions.
  const nonce = `0x${BigInt(givenNonce).toString(16)}`;
  if (gasPrice && (type ?? '0') === '0') return { nonce, gas, fees: { gasLimit, gasPrice } };
  if (maxFeePerGas && maxPriorityFeePerGas && (type ?? '2') === '2')
    return { nonce, gas, fees: { gasLimit, maxFeePerGas, maxPriorityFeePerGas } };
  return undefined;
}

/** In characters. Customers don't read longer requests, and a phone would take long to render them. */
const MAX_PARAMS_LENGTH = 100_000;

/** Whether a request is for this account, and the customer can be shown what it is about. */
export function isAnswerable({ params }: SiteRequest, account: string): boolean {
  const isOwn = (address: unknown) => String(address).toLowerCase() === account.toLowerCase();
  const { method, params: rpcParams } = params.request;
  // If the wallet doesn't have the network, the customer sees this id, and a site could write any text there.
  if (!/^\d{1,20}$/.test(getChainId({ params }))) return false;
  if (getRequestKind(method) === 'transaction') {
    const from = Array.isArray(rpcParams) ? rpcParams[0]?.from : undefined;
    const isComplete = method === RPCMethod.SendTransaction || parseSiteTerms({ params }) !== undefined;
    return isComplete && parseTransaction({ params }) !== undefined && (!from || isOwn(from));
  }
  if (!Array.isArray(rpcParams) || JSON.stringify(rpcParams).length > MAX_PARAMS_LENGTH) return false;
  const { address, message } = parseRPCParams({ method, params: rpcParams });
  if (!message || !isOwn(address)) return false;
  // A signature for another network could be misused there.
  const chainId = typeof message === 'object' ? message.domain.chainId : undefined;
  return chainId === undefined || readUnits(chainId) === getChainId({ params });
}

const padToWord = (hex: string) => hex.replace(/^0x/, '').padStart(64, '0');

/**
 * Joins the parts of a signature in the format that sites expect. The back end returns 0 or 1 as `v`, sites
 * expect 27 or 28. Undefined if a part is missing.
 */
export function formatSignature({ v, r, s }: { v?: string; r?: string; s?: string }): string | undefined {
  if (!/^\d+$/.test(String(v)) || !r || !s) return undefined;
  return `0x${padToWord(r)}${padToWord(s)}${(27 + Number(v)).toString(16).padStart(2, '0')}`;
}
