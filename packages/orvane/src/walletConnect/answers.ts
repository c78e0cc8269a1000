import { host } from '../host';
import type { WalletClient } from './client';
import { transactionOf } from './messages';
import { SDK_ERRORS, type SdkError, type SessionRequest } from './protocol';

const TAKEN_KEY = 'takenRequests';
/** How many answered requests are remembered. Requests expire after minutes, so there are never more. */
const KEPT = 200;

/** Requests taken since the application was started. A second press can come before the first is stored. */
const taken = new Set<number>();

/**
 * Reads the taken requests from storage each time, because the wallet may be open in another browser tab,
 * which receives the same requests.
 */
async function readKept(): Promise<number[]> {
  const kept: unknown = JSON.parse((await host.storage.getItem(TAKEN_KEY).catch(() => null)) ?? '[]');
  return Array.isArray(kept) ? kept : [];
}

const keep = (ids: Iterable<number>) =>
  host.storage.setItem(TAKEN_KEY, JSON.stringify([...new Set(ids)].slice(-KEPT)));

export const isTaken = async ({ id }: SessionRequest): Promise<boolean> =>
  (await readKept()).includes(id) || taken.has(id);

/**
 * Marks a request as taken. Returns false if it already was. The mark is stored before the request is carried
 * out, so that it is never carried out twice, even if the screen, the response or the application is lost.
 */
export async function take({ id }: SessionRequest): Promise<boolean> {
  const kept = await readKept();
  if (kept.includes(id) || taken.has(id)) return false;
  taken.add(id);
  await keep([...kept, ...taken]);
  return true;
}

/** Removes the mark that `take` has set, if nothing of the request was carried out. */
export async function giveBack({ id }: SessionRequest): Promise<void> {
  taken.delete(id);
  await keep((await readKept()).filter((other) => other !== id));
}

/**
 * Whether the site still waits for the response. If it has given up, it may send the request again, and the
 * transaction would happen twice.
 */
export const isAwaited = (client: WalletClient, { id, params }: SessionRequest): boolean =>
  client.getPendingSessionRequests().some((pending) => pending.id === id) &&
  Date.now() < (params.request.expiryTimestamp ?? Number.POSITIVE_INFINITY) * 1000;

export const answerWith = (client: WalletClient, { id, topic }: SessionRequest, result: unknown) =>
  client.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', result } });

/**
 * In milliseconds. How long to wait before a lost response is sent again, and how long a screen waits for the
 * delivery at most.
 */
const PATIENCE = 5000;
const rest = () => new Promise<void>((resolve) => setTimeout(resolve, PATIENCE));

/**
 * Sends a response until the site has received it or no longer waits for it. Without a response the site
 * would report the transaction as failed, and the customer would pay again.
 */
export function deliver(client: WalletClient, request: SessionRequest, send: () => Promise<void>) {
  const attempt = async (): Promise<void> => {
    if (isAwaited(client, request)) await send().catch(() => rest().then(attempt));
  };
  return Promise.race([attempt(), rest()]);
}

const contentOf = ({ topic, params }: SessionRequest) =>
  JSON.stringify([topic, params.chainId, transactionOf({ params })]);
/** The content of the last transaction that was sent for a site. */
let lastSent: string | undefined;

export const noteSent = (request: SessionRequest): void => {
  lastSent = contentOf(request);
};

/**
 * Whether this transaction is the same as the last one that was sent. If a customer presses twice on a site,
 * the site requests the same transaction twice.
 */
export const wasSent = (request: SessionRequest): boolean => contentOf(request) === lastSent;

const MINUTE = 60_000;
/** If the customer refuses a site this often within a minute, its next requests are refused automatically. */
const MOST_REFUSALS = 10;
let refusals: { topic: string; at: number }[] = [];
/** How many messages a site may send within a minute. More would keep a phone busy with nothing else. */
const MOST_MESSAGES = 50;
/**
 * In characters, for everything that is stored of one site. The largest transaction takes 350,000, an
 * answered request only 150.
 */
const MOST_KEPT = 2_000_000;
let messages: typeof refusals = [];

const within = (entries: typeof refusals) => entries.filter(({ at }) => at > Date.now() - MINUTE);
const countOf = (entries: typeof refusals, topic: string) =>
  entries.filter((entry) => entry.topic === topic).length;

/**
 * Counts a message. Returns whether its site has sent too many, or whether `kept`, the number of characters
 * stored of the site, is too high.
 */
export const isTooMuch = (topic: string, kept: number): boolean => {
  messages = [...within(messages), { topic, at: Date.now() }];
  return countOf(messages, topic) > MOST_MESSAGES || kept > MOST_KEPT;
};

/**
 * Whether the customer has refused the site too often. A site that asks again after each refusal would cover
 * every other screen, even the one that disconnects it.
 */
export const isInsistent = ({ topic }: SessionRequest): boolean => {
  refusals = within(refusals);
  return countOf(refusals, topic) >= MOST_REFUSALS;
};

export function refuse(client: WalletClient, { id, topic }: SessionRequest, error: SdkError): Promise<void> {
  if (error === 'USER_REJECTED_METHODS') refusals.push({ topic, at: Date.now() });
  return client.respondSessionRequest({
    topic,
    response: { id, jsonrpc: '2.0', error: { ...SDK_ERRORS[error] } },
  });
}
