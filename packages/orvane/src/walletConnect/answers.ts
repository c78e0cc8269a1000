import { host } from '../host';
import type { WalletClient } from './client';
import { parseTransaction } from './messages';
import { SDK_ERRORS, type SdkError, type SessionRequest } from './protocol';

const TAKEN_KEY = 'takenRequests';
/** How many answered requests are remembered. Requests usually expire after minutes, so more aren't needed. */
const MAX_STORED_IDS = 200;

/**
 * Ids of the requests taken since the application was started. Storage alone isn't enough, because a second
 * press can come before the id is stored.
 */
const takenIds = new Set<number>();

/**
 * Reads the taken requests from storage each time, because the wallet may be open in another browser tab,
 * which receives the same requests.
 */
async function readStoredIds(): Promise<number[]> {
  const storedIds: unknown = JSON.parse((await host.storage.getItem(TAKEN_KEY).catch(() => null)) ?? '[]');
  return Array.isArray(storedIds) ? storedIds : [];
}

const storeIds = (ids: Iterable<number>) =>
  host.storage.setItem(TAKEN_KEY, JSON.stringify([...new Set(ids)].slice(-MAX_STORED_IDS)));

export const isTaken = async ({ id }: SessionRequest): Promise<boolean> =>
  (await readStoredIds()).includes(id) || takenIds.has(id);

/**
 * Marks a request as taken. Returns false if it already was. The mark is stored before the request is carried
 * out, so that it is never carried out twice, even if the response is lost or the application is closed.
 */
export async function take({ id }: SessionRequest): Promise<boolean> {
  const storedIds = await readStoredIds();
  if (storedIds.includes(id) || takenIds.has(id)) return false;
  takenIds.add(id);
  await storeIds([...storedIds, ...takenIds]);
  return true;
}

/**
 * Removes the mark that `take` has set, so that the customer can approve the request again. Call this only if
 * no part of the request was carried out.
 */
export async function unmarkTaken({ id }: SessionRequest): Promise<void> {
  takenIds.delete(id);
  await storeIds((await readStoredIds()).filter((storedId) => storedId !== id));
}

/**
 * Whether the site still waits for the response. If it has given up, it may send the request again, and the
 * transaction would happen twice.
 */
export const isAwaitingResponse = (client: WalletClient, { id, params }: SessionRequest): boolean =>
  client.getPendingSessionRequests().some((pending) => pending.id === id) &&
  Date.now() < (params.request.expiryTimestamp ?? Number.POSITIVE_INFINITY) * 1000;

export const sendResult = (client: WalletClient, { id, topic }: SessionRequest, result: unknown) =>
  client.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', result } });

/**
 * In milliseconds. How long to wait before a lost response is sent again, and how long a screen waits for the
 * delivery at most.
 */
const DELIVERY_WAIT_MS = 5000;
const wait = () => new Promise<void>((resolve) => setTimeout(resolve, DELIVERY_WAIT_MS));

/**
 * Sends a response until the site has received it or no longer waits for it. Without a response the site
 * would report the transaction as failed, and the customer would pay again.
 */
export function deliver(client: WalletClient, request: SessionRequest, send: () => Promise<void>) {
  const attempt = async (): Promise<void> => {
    if (isAwaitingResponse(client, request)) await send().catch(() => wait().then(attempt));
  };
  return Promise.race([attempt(), wait()]);
}

const getContent = ({ topic, params }: SessionRequest) =>
  JSON.stringify([topic, params.chainId, parseTransaction({ params })]);
/** The content of the last transaction that was sent for a site, or may have been. */
let lastSent: string | undefined;

export const storeLastSent = (request: SessionRequest): void => {
  lastSent = getContent(request);
};

/**
 * Whether this transaction is the same as the last one that was sent. If a customer presses twice on a site,
 * the site requests the same transaction twice.
 */
export const wasSent = (request: SessionRequest): boolean => getContent(request) === lastSent;

const MINUTE = 60_000;
/** If the customer refuses a site this often within a minute, its next requests are refused automatically. */
const MAX_REFUSALS = 10;
let refusals: { topic: string; at: number }[] = [];

/**
 * Whether the customer has refused the site too often. A site that asks again after each refusal would cover
 * every other screen, even the one that disconnects it.
 */
export const isRefusedTooOften = ({ topic }: SessionRequest): boolean => {
  refusals = refusals.filter(({ at }) => at > Date.now() - MINUTE);
  return refusals.filter((refusal) => refusal.topic === topic).length >= MAX_REFUSALS;
};

/** Removes an open request without an answer to its site, so that it isn't shown or stored any longer. */
export function forget(client: WalletClient, { id, topic }: SessionRequest): Promise<void> {
  refusals.push({ topic, at: Date.now() });
  client.core.history.delete(topic, id);
  return client.engine.signClient.pendingRequest.delete(id, SDK_ERRORS.USER_REJECTED_METHODS);
}

export function refuse(client: WalletClient, { id, topic }: SessionRequest, error: SdkError): Promise<void> {
  if (error === 'USER_REJECTED_METHODS') refusals.push({ topic, at: Date.now() });
  return client.respondSessionRequest({
    topic,
    response: { id, jsonrpc: '2.0', error: { ...SDK_ERRORS[error] } },
  });
}
