import { useFocusEffect } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { useGetAccount } from '../core/account';
import { onReconnect } from '../core/connection';
import { takePairings } from '../core/pairing';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { isAwaited, isInsistent, isTaken, refuse } from './answers';
import {
  listenToSites,
  openClient,
  rememberConnections,
  renewClient,
  resumeConnections,
  type WalletClient,
} from './client';
import { isAnswerable } from './messages';
import {
  chainOf,
  hasExpired,
  kindOf,
  namespacesFor,
  readPairingLink,
  SDK_ERRORS,
  type SessionProposal,
  type SessionRequest,
  topicOf,
} from './protocol';
import { reloadSites } from './sites';

/** In milliseconds. How long a site may take to send its proposal after its link was followed. */
const PROPOSAL_TIMEOUT_MS = 10_000;
/**
 * How many requests of one site may be open at once. Without a limit, a site could cover the wallet with
 * screens.
 */
const MAX_OPEN_REQUESTS = 5;
/**
 * In milliseconds. The link is read with this delay, because the system reports that the application is in
 * the foreground before it hands over the link that opened it.
 */
const LINK_DELAY = 1000;

/**
 * Connects the wallet with sites through their pairing links. If the customer asked for a connection and it
 * fails, an error screen opens.
 */
function usePairing(address: string | undefined) {
  const expected = useRef<{ topic: string; end: () => void }>(undefined);
  useEffect(() => () => expected.current?.end(), []);

  /** Waits for the site's proposal. A later link takes the place of an earlier one. */
  const waitForProposal = (topic: string, onTimeout: () => void) =>
    new Promise<void>((resolve) => {
      expected.current?.end();
      const end = () => {
        clearTimeout(timer);
        expected.current = undefined;
        resolve();
      };
      const timer = setTimeout(() => {
        end();
        onTimeout();
      }, PROPOSAL_TIMEOUT_MS);
      expected.current = { topic, end };
    });

  /**
   * Requests the proposal of the site behind a link. Returns false if the client couldn't be opened, so that
   * the link can be followed later.
   */
  const pair = async (uri: string, isUserInitiated: boolean): Promise<boolean> => {
    const topic = topicOf(uri);
    const showError = () => {
      if (isUserInitiated) walletNavigation.navigate(SCREENS.WC_ERROR, { hasExpired: hasExpired(uri) });
    };
    let client: WalletClient | undefined;
    try {
      if (!topic || !address) throw new Error('No link');
      if (isUserInitiated) await renewClient();
      client = await openClient(address);
      await rememberConnections(address);
      const proposed = waitForProposal(topic, showError);
      // If the relay can't be reached, `client.pair` never settles, but `proposed` does after `PROPOSAL_TIMEOUT_MS`.
      await Promise.race([proposed, client.pair({ uri }).then(() => proposed)]);
    } catch {
      expected.current?.end();
      host.report('A site could not be connected', 'wallet sites');
      showError();
    }
    return client !== undefined || !topic;
  };

  const onProposal = (proposal: SessionProposal) => {
    const { pairingTopic, proposer } = proposal.params;
    if (!address || pairingTopic !== expected.current?.topic) return;
    if (namespacesFor(proposal, address)) {
      walletNavigation.push(SCREENS.WC_PAIRING, { currentProposal: proposal });
    } else {
      walletNavigation.navigate(SCREENS.WC_ERROR, { name: proposer.metadata.url, lacksNetwork: true });
      const refusal = { id: proposal.id, reason: SDK_ERRORS.UNSUPPORTED_NAMESPACE_KEY };
      openClient(address)
        .then((client) => client.rejectSession(refusal))
        .catch(() => undefined);
    }
    expected.current.end();
  };
  return { pair, onProposal };
}

/** Opens the screen on which the customer answers a site's request. */
function useRequests(address: string | undefined) {
  const { selectedChain } = useUser();
  const handledIds = useRef(new Set<number>());
  return async (request: SessionRequest) => {
    const { topic } = request;
    if (!address || handledIds.current.has(request.id)) return;
    handledIds.current.add(request.id);
    // The protocol may deliver a request again although it has already been answered.
    if (await isTaken(request)) return;
    const client = await openClient(address);
    const requestSession = client.getActiveSessions()[topic];
    if (!requestSession || !isAwaited(client, request)) return;
    const params = { requestEvent: request, requestSession };
    const kind = kindOf(request.params.request.method);
    const waiting = client.getPendingSessionRequests().filter((pending) => pending.topic === topic);
    const isFlood = waiting.findIndex(({ id }) => id === request.id) >= MAX_OPEN_REQUESTS;
    if (!kind || isFlood || isInsistent(request) || !isAnswerable(request, address)) {
      // The refusal may fail if the site has disconnected meanwhile.
      return refuse(client, request, 'INVALID_METHOD').catch(() => undefined);
    }
    if (kind !== 'transaction') return walletNavigation.push(SCREENS.WC_SIGNING, params);
    return walletNavigation.push(
      chainOf(request) === selectedChain.id ? SCREENS.WC_TX : SCREENS.WC_CHANGE_NETWORK,
      params,
    );
  };
}

/**
 * Follows the pairing links that open the application. A link waits until the customer has a wallet. If the
 * client couldn't be opened, the link is tried again when the customer returns or the phone reconnects. Such
 * a retry fails silently, because the customer hasn't asked for it.
 */
function useLinks(canFollow: boolean, pair: (uri: string, isUserInitiated: boolean) => Promise<boolean>) {
  const [pendingLink, setPendingLink] = useState<{ uri: string; isAsked: boolean }>();
  const postponed = useRef('');
  const takeLink = useCallback(() => {
    const storeLink = (link?: string) => {
      const uri = link ? readPairingLink(link) : postponed.current;
      postponed.current = '';
      if (uri) setPendingLink({ uri, isAsked: Boolean(link) });
    };
    host.consumePairing().then(storeLink, () => undefined);
  }, []);
  useFocusEffect(takeLink);
  useEffect(() => onReconnect(takeLink), [takeLink]);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const subscription = AppState.addEventListener('change', (state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(takeLink, LINK_DELAY);
    });
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, [takeLink]);
  const follow = async (uri: string, isUserInitiated = true) => {
    if (!(await pair(uri, isUserInitiated))) postponed.current = uri;
  };
  const followPendingLink = useEffectEvent(() => {
    setPendingLink(undefined);
    if (pendingLink) follow(pendingLink.uri, pendingLink.isAsked);
  });
  useEffect(() => {
    if (pendingLink && canFollow) followPendingLink();
  }, [pendingLink, canFollow]);
  return follow;
}

/** Listens to sites and opens the screens on which the customer answers their requests. */
export function SiteListener() {
  const cache = useQueryClient();
  const account = useGetAccount();
  // Until `isReady` is true, the network isn't known and no screen can be opened.
  const { isReady } = useUser();
  const address = isReady ? account.address : undefined;
  const pairing = usePairing(address);
  const onProposal = useEffectEvent(pairing.onProposal);
  const onRequest = useEffectEvent(useRequests(address));

  useEffect(() => {
    if (!address) return undefined;
    const stop = listenToSites({
      onProposal: (proposal) => onProposal(proposal),
      onRequest: (request) => void onRequest(request),
      onEnd: () => reloadSites(cache),
    });
    // Requests that arrived while the wallet was closed still wait for an answer.
    resumeConnections(address).then(
      (waiting) => waiting.forEach((request) => void onRequest(request)),
      () => undefined,
    );
    return stop;
  }, [address, cache]);

  const followScanned = useEffectEvent(useLinks(Boolean(address), pairing.pair));
  useEffect(() => takePairings((uri) => followScanned(uri)), []);

  return null;
}
