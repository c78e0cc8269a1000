import type { IWalletKit } from '@reown/walletkit';
import type { CoreTypes, ICore, JsonRpcRecord } from '@walletconnect/types';
import { host } from '../host';
import { SDK_ERRORS, type SessionProposal, type SessionRequest } from './protocol';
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
  | 'engine'
>;

interface Listener {
  onProposal(proposal: SessionProposal): void;
  onRequest(request: SessionRequest): void;
  /** The connection to a site has ended. */
  onEnd(): void;
}

/**
 * Storage key of the account that has connected a site. Without one, the wallet opens without the client,
 * because the client is large.
 */
const CONNECTED_ACCOUNT_KEY = 'walletConnectUsed';

let openedClient: { address: string; promise: Promise<WalletClient> } | undefined;
let listener: Listener | undefined;

/** Sets the listener for what sites send. Returns a function that removes it. */
export function listenToSites(newListener: Listener): () => void {
  listener = newListener;
  return () => {
    if (listener === newListener) listener = undefined;
  };
}

/** Milliseconds between two writes of one entry. */
const WRITE_INTERVAL_MS = 100;

/**
 * Returns the client's storage. A logout empties it, and a client that is being closed can't write to it, so
 * that the next customer doesn't find the previous one's connections. For each message of a site the client
 * writes whole lists anew, and a site can send hundreds at once. Writes are therefore throttled, and only the
 * last state of a list is written.
 */
function createStorage(isOpen: () => boolean): NonNullable<CoreTypes.Options['storage']> {
  const throttledKeys = new Set<string>();
  const pendingWrites = new Map<string, unknown>();
  const write = async (key: string, value: unknown) => {
    throttledKeys.add(key);
    setTimeout(() => {
      throttledKeys.delete(key);
      if (!pendingWrites.has(key)) return;
      write(key, pendingWrites.get(key)).catch(() => undefined);
      pendingWrites.delete(key);
    }, WRITE_INTERVAL_MS);
    if (isOpen()) await host.secrets.setItem(key, JSON.stringify(value));
  };
  return {
    getKeys: async () => [],
    getEntries: async () => [],
    async getItem(key) {
      const text = await host.secrets.getItem(key);
      return text === null ? undefined : JSON.parse(text);
    },
    async setItem(key, value) {
      if (throttledKeys.has(key)) pendingWrites.set(key, value);
      else await write(key, value);
    },
    async removeItem(key) {
      pendingWrites.delete(key);
      if (isOpen()) await host.secrets.removeItem(key);
    },
  };
}

/**
 * Reduces what the client stores. By default it keeps what was sent and answered for weeks, and reads all of
 * it at each start.
 */
function reduceStorage({ history, relayer: { messages } }: ICore) {
  const { set } = messages;
  messages.set = async (topic, message, direction) => {
    const hash = await set(topic, message, direction);
    // The hash is enough to recognise the message if it is delivered again.
    messages.get(topic)[hash] = '';
    return hash;
  };
  // The record is deleted with a delay, because the client itself still reads it after this event.
  history.on('history_updated', ({ topic, id }: JsonRpcRecord) =>
    setTimeout(() => history.delete(topic, id)),
  );
}

async function createClient(address: string, isOpen: () => boolean): Promise<WalletClient> {
  await loadShims();
  const [{ Core }, { WalletKit }] = await Promise.all([
    import('@walletconnect/core'),
    import('@reown/walletkit'),
  ]);
  // Otherwise a customer who logs out and in again would get the closed client's connection and storage.
  process.env.DISABLE_GLOBAL_CORE = 'true';
  const { projectId, relay, site } = host.settings.walletConnect;
  const core = new Core({
    projectId,
    relayUrl: relay,
    storage: createStorage(isOpen),
    customStoragePrefix: address,
    telemetryEnabled: false,
    logger: 'silent',
  });
  // Without this, each new client would send an event to its vendor, although telemetry is disabled.
  core.eventClient.init = async () => undefined;
  reduceStorage(core);
  const client = await WalletKit.init({
    core,
    metadata: { name: 'Zelto Orvane', description: 'web3 wallet', url: site, icons: [] },
    // Each request has its own screen, so none has to wait until another one is answered.
    signConfig: { disableRequestQueue: true },
  });
  client.on('session_proposal', (proposal) => {
    if (isOpen()) listener?.onProposal(proposal);
  });
  client.on('session_request', (request) => {
    if (isOpen()) listener?.onRequest(request);
  });
  client.on('session_delete', () => {
    if (isOpen()) listener?.onEnd();
  });
  return client;
}

/** Tells all sites that their connection has ended. */
async function disconnectAll(client: WalletClient) {
  const topics = Object.keys(client.getActiveSessions());
  await Promise.allSettled(
    topics.map((topic) => client.disconnectSession({ topic, reason: SDK_ERRORS.USER_DISCONNECTED })),
  );
}

/**
 * Closes the client and disconnects all sites, so that no site stays connected with the wallet of a customer
 * who has logged out.
 */
function closeClient(): void {
  const closingClient = openedClient?.promise;
  openedClient = undefined;
  closingClient
    ?.then(async (client) => {
      await disconnectAll(client);
      await client.core.relayer.transportClose();
    })
    .catch(() => undefined);
}

/**
 * Returns the client of an account, which stays open until the customer logs out. If the client can't be
 * opened, the next call tries again.
 */
export function openClient(address: string): Promise<WalletClient> {
  if (openedClient?.address === address) return openedClient.promise;
  closeClient();
  const isOpen = () => openedClient?.promise === promise;
  const promise = createClient(address, isOpen);
  openedClient = { address, promise };
  host.onLogout(closeClient);
  promise.catch(() => {
    host.report('The client for connected sites could not be made', 'wallet sites');
    if (isOpen()) openedClient = undefined;
  });
  return promise;
}

export const rememberConnections = (address: string) => host.storage.setItem(CONNECTED_ACCOUNT_KEY, address);

/** Returns the unanswered requests: none if the customer has connected no site since the login. */
export async function resumeConnections(address: string): Promise<readonly SessionRequest[]> {
  const connectedAccount = await host.storage.getItem(CONNECTED_ACCOUNT_KEY);
  if (connectedAccount !== address) return [];
  const client = await openClient(address);
  return client.getPendingSessionRequests() as SessionRequest[];
}
