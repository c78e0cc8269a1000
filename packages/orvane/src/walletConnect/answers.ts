import { host } from '../host';
import type { WalletClient } from './client';
import { transactionOf } from './messages';
import { SDK_ERRORS, type SdkError, type SessionRequest } from './protocol';

const TAKEN_KEY = 'takenRequests';
/** How many answered requests are remembered. They expire after minutes, so there are never more. */
const KEPT = 200;

/** Taken here. Two presses can come before the first of them is kept. */
const taken = new Set<number>();

/** Read each time: the wallet may be open in another tab of the browser, which hears the same requests. */
async function readKept(): Promise<number[]> {
  const kept: unknown = JSON.parse((await host.storage.getItem(TAKEN_KEY).catch(() => null)) ?? '[]');
  return Array.isArray(kept) ? kept : [];
}

const keep = (ids: Iterable<number>) =>
  host.storage.setItem(TAKEN_KEY, JSON.stringify([...new Set(ids)].slice(-KEPT)));

export const isTaken = async ({ id }: SessionRequest): Promise<boolean> =>
  (await readKept()).includes(id) || taken.has(id);

/**
 * Whether the request was still free. It is kept before anything is carried out: whatever becomes of the screen, the
 * answer or the application, nothing of it happens a second time.
 */
export async function take({ id }: SessionRequest): Promise<boolean> {
  const kept = await readKept();
  if (kept.includes(id) || taken.has(id)) return false;
  taken.add(id);
  await keep([...kept, ...taken]);
  return true;
}

/** Frees a request again, when nothing of it was carried out. */
export async function giveBack({ id }: SessionRequest): Promise<void> {
  taken.delete(id);
  await keep((await readKept()).filter((other) => other !== id));
}

/** Whether the site still waits. One that has given up may ask again, and the transaction would happen twice. */
export const isAwaited = (client: WalletClient, { id, params }: SessionRequest): boolean =>
  client.getPendingSessionRequests().some((pending) => pending.id === id) &&
  Date.now() < (params.request.expiryTimestamp ?? Number.POSITIVE_INFINITY) * 1000;

export const answerWith = (client: WalletClient, { id, topic }: SessionRequest, result: unknown) =>
  client.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', result } });

/** Milliseconds: until a lost answer is sent again, and the longest that a screen waits for one. */
const PATIENCE = 5000;
const rest = () => new Promise<void>((resolve) => setTimeout(resolve, PATIENCE));

/**
 * Sends an answer until the site has it, or waits no longer. One that hears nothing of a transaction says that it has failed,
 * and the customer would pay again.
 */
export function deliver(client: WalletClient, request: SessionRequest, send: () => Promise<void>) {
  const attempt = async (): Promise<void> => {
    if (isAwaited(client, request)) await send().catch(() => rest().then(attempt));
  };
  return Promise.race([attempt(), rest()]);
}

const contentOf = ({ topic, params }: SessionRequest) =>
  JSON.stringify([topic, params.chainId, transactionOf({ params })]);
/** What was sent last for a site. */
let lastSent: string | undefined;

export const noteSent = (request: SessionRequest): void => {
  lastSent = contentOf(request);
};

/** Whoever presses twice on a site finds the same transaction twice. */
export const wasSent = (request: SessionRequest): boolean => contentOf(request) === lastSent;

const MINUTE = 60_000;
/** How often a customer may refuse a site within a minute before it isn't heard any more. */
const MOST_REFUSALS = 10;
let refusals: { topic: string; at: number }[] = [];
/** How many messages a site may send within a minute. More would keep a phone busy with nothing else. */
const MOST_MESSAGES = 50;
/** In characters, for all that is kept of one site. The largest transaction takes 350 thousand, an answered one 150. */
const MOST_KEPT = 2_000_000;
let messages: typeof refusals = [];

const within = (entries: typeof refusals) => entries.filter(({ at }) => at > Date.now() - MINUTE);
const countOf = (entries: typeof refusals, topic: string) =>
  entries.filter((entry) => entry.topic === topic).length;

/** Notes a message down, and tells whether its site has sent too many, or fills too much with what is `kept` of it. */
export const isTooMuch = (topic: string, kept: number): boolean => {
  messages = [...within(messages), { topic, at: Date.now() }];
  return countOf(messages, topic) > MOST_MESSAGES || kept > MOST_KEPT;
};

/** A site that asks again at each refusal would lie over everything else, the way to its own disconnection too. */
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
