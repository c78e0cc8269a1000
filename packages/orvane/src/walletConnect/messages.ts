import { getAddress, hexToBytes, isAddress } from 'viem/utils';
import { kindOf, RPCMethod, type SessionRequest } from './protocol';

/** Sites write them in any case. */
const isAccount = (value: unknown): value is string =>
  typeof value === 'string' && isAddress(value, { strict: false });

/** What a request asks to be signed as a text, and with which other parameter. The request stays as it is. */
export function messageOf(method: string, params: readonly unknown[]): { message: string; password: string } {
  const [first, second] = params;
  const isOneAccount = isAccount(first) !== isAccount(second);
  const isAddressFirst = isOneAccount ? isAccount(first) : method === RPCMethod.Sign;
  const [password, message] = isAddressFirst ? [first, second] : [second, first];
  return { message: String(message ?? ''), password: String(password ?? '') };
}

/** Bytes that are a text, as that text. */
export function readable(message: string): string {
  if (!/^0x([\da-f]{2})+$/i.test(message)) return message;
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(hexToBytes(message as `0x${string}`));
  } catch {
    return message;
  }
}

/** The first parameter that isn't the account; nothing when it can't be read. */
export function getSignTypedDataParamsData(params: readonly unknown[]): unknown {
  const data = params.find((param) => !isAccount(param));
  if (typeof data !== 'string') return data;
  try {
    return JSON.parse(data);
  } catch {
    return undefined;
  }
}

/** What is shown of a request to sign something. */
export function parseRPCParams({ method, params }: { method: string; params: unknown }): {
  address?: string;
  message?: unknown;
} {
  const list = Array.isArray(params) ? params : [];
  const account = list.find(isAccount);
  const address = account && getAddress(account);
  const kind = kindOf(method);
  if (kind === 'message') return { address, message: readable(messageOf(method, list).message) };
  if (kind === 'typedData' || kind === 'oldTypedData') {
    return { address, message: getSignTypedDataParamsData(list) };
  }
  return method === RPCMethod.SendTransaction && isAccount(list[0]?.from)
    ? { address: getAddress(list[0].from) }
    : {};
}

export interface DappTransaction {
  /** Nobody: it creates a contract. */
  to?: string;
  /** Of the network's coin, in wei. */
  value: string;
  data: string;
  nonce: string;
}

/** Nothing for a request that holds no transaction. */
export function transactionOf({ params }: Pick<SessionRequest, 'params'>): DappTransaction | undefined {
  const given = Array.isArray(params.request.params) ? params.request.params[0] : undefined;
  if (typeof given !== 'object' || given === null) return undefined;
  const { to, value, data, nonce } = given;
  if (to ? !isAccount(to) : !data) return undefined;
  return {
    to: to || undefined,
    value: String(value || '0'),
    data: String(data || '0x'),
    nonce: String(nonce || '0x'),
  };
}

/** Whether there is something to show, and so to be signed. */
export function isReadable(request: Pick<SessionRequest, 'params'>): boolean {
  const { method, params } = request.params.request;
  if (kindOf(method) === 'transaction') return transactionOf(request) !== undefined;
  return Array.isArray(params) && Boolean(parseRPCParams({ method, params }).message);
}

const word = (hex: string) => hex.replace(/^0x/, '').padStart(64, '0');

/** Of a signed transaction: `v` is 0 or 1. */
export const rpcSignature = ({ v, r, s }: { v: string; r: string; s: string }): string =>
  `0x${word(r)}${word(s)}${(27 + Number(v)).toString(16).padStart(2, '0')}`;
