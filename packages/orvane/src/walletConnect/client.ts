import type { IWalletKit } from '@reown/walletkit';
import type { CoreTypes, ICore, JsonRpcRecord } from '@walletconnect/types';
import { t } from '../core/t';
import { host } from '../host';
import { isTooMuch } from './answers';
import { originOf, SDK_ERRORS, type SessionProposal, type SessionRequest } from './protocol';
import { loadShims } from './shims';

export type WalletClient = Pick<
  IWalletKit,
  | 'pair'
  | 'approveSession'
  | 'rejectSession'
  | 'respondSessionRequest'
  | 'disconnectSession'
  | 'getActiveSessions'
  | 'getPendingSessionRequests'
  | 'core'
>;

interface Listener {
  onProposal(proposal: SessionProposal): void;
  onRequest(request: SessionRequest): void;
  /** A site has ended its connection. */
  onEnd(): void;
}

/** Set once a site was connected. Without it the client, which is large, isn't loaded. */
const USED_KEY = 'walletConnectUsed';

let opened: { address: string; client: Promise<WalletClient> } | undefined;
let listener: Listener | undefined;
/** Its script couldn't be fetched, or didn't begin. */
let hasFailed = false;

/** The open wallet hears what sites want. Returns the function that ends it. */
export function listenToSites(heard: Listener): () => void {
  listener = heard;
  return () => {
    if (listener === heard) listener = undefined;
  };
}

/** Milliseconds between two writes of one entry. */
const REST = 100;

/**
 * A logout empties it, and a client that is being closed writes nothing back: the next customer finds nobody's
 * connections. For each message of a site the client writes whole lists anew, and a site can send hundreds at once: then
 * only the last state of a list is written.
 */
function storageFor(isCurrent: () => boolean): NonNullable<CoreTypes.Options['storage']> {
  const resting = new Set<string>();
  const waiting = new Map<string, unknown>();
  const write = async (key: string, value: unknown) => {
    resting.add(key);
    setTimeout(() => {
      resting.delete(key);
      if (!waiting.has(key)) return;
      write(key, waiting.get(key)).catch(() => undefined);
      waiting.delete(key);
    }, REST);
    if (isCurrent()) await host.secrets.setItem(key, JSON.stringify(value));
  };
  return {
    getKeys: async () => [],
    getEntries: async () => [],
    async getItem(key) {
      const text = await host.secrets.getItem(key);
      return text === null ? undefined : JSON.parse(text);
    },
    async setItem(key, value) {
      if (resting.has(key)) waiting.set(key, value);
      else await write(key, value);
    },
    async removeItem(key) {
      waiting.delete(key);
      if (isCurrent()) await host.secrets.removeItem(key);
    },
  };
}

/** The client would keep all that was ever sent and answered, and read it at each start. */
function keepLittle({ history, relayer: { messages } }: ICore) {
  const { set } = messages;
  messages.set = async (topic, message, direction) => {
    const hash = await set(topic, message, direction);
    // By its hash alone it is known when it comes again.
    messages.get(topic)[hash] = '';
    return hash;
  };
  // The client itself still looks at what has just been answered.
  history.on('history_updated', ({ topic, id }: JsonRpcRecord) =>
    setTimeout(() => history.delete(topic, id)),
  );
}

/** Ends the connection to a site whose messages nobody could answer, and tells the customer. */
async function disconnectFlooding(topic: string) {
  const client = await opened?.client;
  const session = client?.getActiveSessions()[topic];
  // The site may have gone by itself.
  await client?.disconnectSession({ topic, reason: SDK_ERRORS.USER_DISCONNECTED }).catch(() => undefined);
  // Else its requests would be kept for a month.
  client?.core.history.delete(topic);
  listener?.onEnd();
  // Whoever only proposes a connection has none.
  if (session) host.showToast(t('orvane_mobile_wc_flooding', { site: originOf(session.peer.metadata.url) }));
}

/** All that sites send comes through here, before it is read or kept. What is known already goes no further. */
function closeToFloods({ history, relayer: { messages } }: ICore) {
  const cutOff = new Set<string>();
  const isKnown = messages.has;
  messages.has = (topic, message) => {
    if (cutOff.has(topic)) return true;
    const open = history.values.filter((record) => record.topic === topic);
    const kept = JSON.stringify([message, messages.get(topic), messages.getWithoutAck([topic]), open]);
    if (!isTooMuch(topic, kept.length)) return isKnown(topic, message);
    cutOff.add(topic);
    disconnectFlooding(topic).catch(() => undefined);
    return true;
  };
}

async function createClient(address: string, isCurrent: () => boolean): Promise<WalletClient> {
  await loadShims();
  const [{ Core }, { WalletKit }] = await Promise.all([
    import('@walletconnect/core'),
    import('@reown/walletkit'),
  ]);
  const { projectId, relay, site } = host.settings.walletConnect;
  const core = new Core({
    projectId,
    relayUrl: relay,
    storage: storageFor(isCurrent),
    customStoragePrefix: address,
    telemetryEnabled: false,
    logger: 'silent',
  });
  // Its maker would hear of each client that is made, telemetry or not.
  core.eventClient.init = async () => undefined;
  keepLittle(core);
  closeToFloods(core);
  const client = await WalletKit.init({
    core,
    metadata: { name: 'Zelto Orvane', description: 'web3 wallet', url: site, icons: [] },
    // Each request has a screen of its own: none waits for the answer to another one.
    signConfig: { disableRequestQueue: true },
  });
  client.on('session_proposal', (proposal) => isCurrent() && listener?.onProposal(proposal));
  client.on('session_request', (request) => isCurrent() && listener?.onRequest(request));
  client.on('session_delete', () => isCurrent() && listener?.onEnd());
  return client;
}

/** Tells all sites that their connection has ended. */
async function disconnectAll(client: WalletClient) {
  const topics = Object.keys(client.getActiveSessions());
  await Promise.allSettled(
    topics.map((topic) => client.disconnectSession({ topic, reason: SDK_ERRORS.USER_DISCONNECTED })),
  );
}

/** The connections are their customer's: no site stays connected with a wallet whose owner has left the device. */
function closeClient(): void {
  const former = opened?.client;
  opened = undefined;
  former
    ?.then(async (left) => {
      await disconnectAll(left);
      await left.core.relayer.transportClose();
    })
    .catch(() => undefined);
}

/** The client of an account. It stays open until the logout; when opening fails, the next call tries again. */
export function openClient(address: string): Promise<WalletClient> {
  if (opened?.address === address) return opened.client;
  closeClient();
  const client = createClient(address, () => opened?.client === client);
  opened = { address, client };
  host.whenCustomerLeaves(closeClient);
  client.catch(() => {
    hasFailed = true;
    host.report('The client for connected sites could not be made', 'wallet sites');
    if (opened?.client === client) opened = undefined;
  });
  return client;
}

/** Before another try of the customer's: its script may have gone with a release. */
export async function renewClient(): Promise<void> {
  if (hasFailed) await host.renewScripts();
  hasFailed = false;
}

export const rememberConnections = (address: string) => host.storage.setItem(USED_KEY, address);

/** The requests that still wait. Whoever never connected a site, or has logged out since, has none. */
export async function resumeConnections(address: string): Promise<readonly SessionRequest[]> {
  if ((await host.storage.getItem(USED_KEY)) !== address) return [];
  return (await openClient(address)).getPendingSessionRequests() as SessionRequest[];
}
