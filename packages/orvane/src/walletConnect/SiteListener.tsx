import { useFocusEffect } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { useGetAccount } from '../core/account';
import { onReconnect } from '../core/connection';
import { setPairingHandler } from '../core/pairing';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { isAwaitingResponse, isRefusedTooOften, isTaken, refuse } from './answers';
import {
  listenToSites,
  openClient,
  rememberConnections,
  resumeConnections,
  type WalletClient,
} from './client';
import { isAnswerable } from './messages';
import {
  buildNamespaces,
  getChainId,
  getRequestKind,
  getTopic,
  readPairingLink,
  SDK_ERRORS,
  type SessionProposal,
  type SessionRequest,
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
const LINK_DELAY_MS = 1000;

/**
 * Connects the wallet with sites through their pairing links. If the customer asked for a connection and it
 * fails, an error screen opens.
 */
function usePairing(address: string | undefined) {
  const expectedProposal = useRef<{ topic: string; stopWaiting: () => void }>(undefined);
  useEffect(() => () => expectedProposal.current?.stopWaiting(), []);

  /** Waits for the site's proposal. A later link takes the place of an earlier one. */
  const waitForProposal = (topic: string, onTimeout: () => void) =>
    new Promise<void>((resolve) => {
      expectedProposal.current?.stopWaiting();
      const stopWaiting = () => {
        clearTimeout(timer);
        expectedProposal.current = undefined;
        resolve();
      };
      const timer = setTimeout(() => {
        stopWaiting();
        onTimeout();
      }, PROPOSAL_TIMEOUT_MS);
      expectedProposal.current = { topic, stopWaiting };
    });

  /**
   * Requests the proposal of the site behind a link. Returns false if the client couldn't be opened, so that
   * the link can be followed later.
   */
  const pair = async (uri: string, isUserInitiated: boolean): Promise<boolean> => {
    const topic = getTopic(uri);
    const showError = () => {
      if (isUserInitiated) walletNavigation.navigate(SCREENS.WC_ERROR);
    };
    let client: WalletClient | undefined;
    try {
      if (!topic || !address) throw new Error('No link');
      client = await openClient(address);
      await rememberConnections(address);
      const proposalOrTimeout = waitForProposal(topic, showError);
      // If the relay can't be reached, `client.pair` never settles, so the timeout has to end the wait.
      await Promise.race([proposalOrTimeout, client.pair({ uri }).then(() => proposalOrTimeout)]);
    } catch {
      expectedProposal.current?.stopWaiting();
      host.report('A site could not be connected', 'wallet sites');
      showError();
    }
    // A link without a topic is invalid, so following it later wouldn't help.
    return client !== undefined || !topic;
  };

  const onProposal = (proposal: SessionProposal) => {
    const { pairingTopic, proposer } = proposal.params;
    if (!address || pairingTopic !== expectedProposal.current?.topic) return;
    if (buildNamespaces(proposal, address)) {
      walletNavigation.push(SCREENS.WC_PAIRING, { currentProposal: proposal });
    } else {
      walletNavigation.navigate(SCREENS.WC_ERROR, { name: proposer.metadata.url, lacksNetwork: true });
      const refusal = { id: proposal.id, reason: SDK_ERRORS.UNSUPPORTED_NAMESPACE_KEY };
      openClient(address)
        .then((client) => client.rejectSession(refusal))
        .catch(() => undefined);
    }
    expectedProposal.current.stopWaiting();
  };

  return { pair, onProposal };
}

/** Returns a function that opens the screen on which the customer answers a site's request. */
function useRequestHandler(address: string | undefined) {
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
    if (!requestSession || !isAwaitingResponse(client, request)) return;

    const kind = getRequestKind(request.params.request.method);
    const siteRequests = client.getPendingSessionRequests().filter((pending) => pending.topic === topic);
    const hasTooManyOpen = siteRequests.findIndex(({ id }) => id === request.id) >= MAX_OPEN_REQUESTS;
    const shouldRefuse =
      !kind || hasTooManyOpen || isRefusedTooOften(request) || !isAnswerable(request, address);
    if (shouldRefuse) {
      // The refusal may fail if the site has disconnected meanwhile.
      return refuse(client, request, 'INVALID_METHOD').catch(() => undefined);
    }

    const params = { requestEvent: request, requestSession };
    if (kind !== 'transaction') return walletNavigation.push(SCREENS.WC_SIGNING, params);
    const isSameNetwork = getChainId(request) === selectedChain.id;
    return walletNavigation.push(isSameNetwork ? SCREENS.WC_TX : SCREENS.WC_CHANGE_NETWORK, params);
  };
}

/**
 * Follows the pairing links that open the application. A link waits until the customer has a wallet. If the
 * client couldn't be opened, the link is tried again when the customer returns or the phone reconnects. Such
 * a retry fails silently, because the customer hasn't asked for it.
 */
function useLinks(canFollow: boolean, pair: (uri: string, isUserInitiated: boolean) => Promise<boolean>) {
  const [pendingLink, setPendingLink] = useState<{ uri: string; isUserInitiated: boolean }>();
  /** Empty if there is none. */
  const linkToRetry = useRef('');

  const consumeLink = useCallback(() => {
    const storeLink = (newLink?: string) => {
      const uri = newLink ? readPairingLink(newLink) : linkToRetry.current;
      linkToRetry.current = '';
      if (uri) setPendingLink({ uri, isUserInitiated: Boolean(newLink) });
    };
    host.consumePairing().then(storeLink, () => undefined);
  }, []);
  useFocusEffect(consumeLink);
  useEffect(() => onReconnect(consumeLink), [consumeLink]);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const subscription = AppState.addEventListener('change', (state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(consumeLink, LINK_DELAY_MS);
    });
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, [consumeLink]);

  const followLink = async (uri: string, isUserInitiated = true) => {
    const isDone = await pair(uri, isUserInitiated);
    if (!isDone) linkToRetry.current = uri;
  };
  const followPendingLink = useEffectEvent(() => {
    setPendingLink(undefined);
    if (pendingLink) followLink(pendingLink.uri, pendingLink.isUserInitiated);
  });
  useEffect(() => {
    if (pendingLink && canFollow) followPendingLink();
  }, [pendingLink, canFollow]);

  return followLink;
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
  const onRequest = useEffectEvent(useRequestHandler(address));

  useEffect(() => {
    if (!address) return undefined;
    const stop = listenToSites({
      onProposal: (proposal) => onProposal(proposal),
      onRequest: (request) => void onRequest(request),
      onEnd: () => reloadSites(cache),
    });
    // Requests that arrived while the wallet was closed still wait for an answer.
    resumeConnections(address).then(
      (pendingRequests) => pendingRequests.forEach((request) => void onRequest(request)),
      () => undefined,
    );
    return stop;
  }, [address, cache]);

  const followScannedLink = useEffectEvent(useLinks(Boolean(address), pairing.pair));
  useEffect(() => setPairingHandler((uri) => followScannedLink(uri)), []);

  return null;
}
