import type { WalletClient } from './client';
import { SDK_ERRORS, type SdkError, type SessionRequest } from './protocol';

/** Requests that are being carried out or have been answered. A second press finds them taken. */
const taken = new Set<number>();

/** Whether the request was still free. It is carried out once, whatever becomes of its screen. */
export function take({ id }: SessionRequest): boolean {
  if (taken.has(id)) return false;
  taken.add(id);
  return true;
}

/** For a request of which nothing has been carried out. */
export const giveBack = ({ id }: SessionRequest) => taken.delete(id);

export const isTaken = ({ id }: SessionRequest) => taken.has(id);

export const answerWith = (client: WalletClient, { id, topic }: SessionRequest, result: unknown) =>
  client.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', result } });

export const refuse = (client: WalletClient, { id, topic }: SessionRequest, error: SdkError) =>
  client.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', error: { ...SDK_ERRORS[error] } } });
