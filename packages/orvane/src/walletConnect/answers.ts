import { host } from '../host';
import type { WalletClient } from './client';
import { SDK_ERRORS, type SdkError, type SessionRequest } from './protocol';

const TAKEN_KEY = 'takenRequests';
/** How many answered requests are remembered. They expire after minutes, so there are never more. */
const KEPT = 200;

let taken: Set<number> | undefined;

async function readTaken(): Promise<Set<number>> {
  const kept: unknown = JSON.parse((await host.storage.getItem(TAKEN_KEY).catch(() => null)) ?? '[]');
  taken ??= new Set(Array.isArray(kept) ? kept : []);
  return taken;
}

const keep = (ids: Set<number>) => host.storage.setItem(TAKEN_KEY, JSON.stringify([...ids].slice(-KEPT)));

/**
 * Whether the request was still free. It is kept before anything is carried out: whatever becomes of the screen, the
 * answer or the application, nothing of it happens a second time.
 */
export async function take({ id }: SessionRequest): Promise<boolean> {
  const ids = taken ?? (await readTaken());
  if (ids.has(id)) return false;
  ids.add(id);
  await keep(ids);
  return true;
}

/** Frees a request again, when nothing of it was carried out. */
export async function giveBack({ id }: SessionRequest): Promise<void> {
  const ids = taken ?? (await readTaken());
  ids.delete(id);
  await keep(ids);
}

export const isTaken = async ({ id }: SessionRequest): Promise<boolean> =>
  (taken ?? (await readTaken())).has(id);

/** Whether the site still waits. One that has given up may ask again, and the transaction would happen twice. */
export const isAwaited = (client: WalletClient, { id, params }: SessionRequest): boolean =>
  client.getPendingSessionRequests().some((pending) => pending.id === id) &&
  Date.now() < (params.request.expiryTimestamp ?? Number.POSITIVE_INFINITY) * 1000;

export const answerWith = (client: WalletClient, { id, topic }: SessionRequest, result: unknown) =>
  client.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', result } });

export const refuse = (client: WalletClient, { id, topic }: SessionRequest, error: SdkError) =>
  client.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', error: { ...SDK_ERRORS[error] } } });
