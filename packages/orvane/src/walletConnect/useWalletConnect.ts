import { useRoute } from '@react-navigation/native';
import { useQueryClient } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useGetAccount } from '../core/account';
import { useRefreshAfterPayment } from '../core/balances';
import { useUser } from '../core/user';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { showFailure, showToastIfLeft } from '../results/showResult';
import type { FeeFields } from '../transactions/gasModel';
import {
  deliver,
  forget,
  isAwaitingResponse,
  refuse,
  sendResult,
  storeLastSent,
  take,
  unmarkTaken,
} from './answers';
import { openClient, type WalletClient } from './client';
import { executeRequestMethod } from './execute';
import {
  buildNamespaces,
  getChainId,
  getRequestKind,
  RPCMethod,
  SDK_ERRORS,
  type SessionProposal,
  type SessionRequest,
} from './protocol';
import type { ConnectedSite } from './routes';
import { reloadSites } from './sites';

/**
 * Returns the functions with which a screen answers a site's request. While `isBusy` is true, the buttons of
 * the screen are disabled.
 */
export function useWalletConnect() {
  const { t } = useTranslation();
  const { key } = useRoute();
  const cache = useQueryClient();
  const { address = '' } = useGetAccount();
  const { selectedChain } = useUser();
  const refreshAfterPayment = useRefreshAfterPayment();
  const [isBusy, setBusy] = useState(false);
  /** A second press can arrive before `isBusy` has disabled the buttons. */
  const hasStarted = useRef(false);

  /**
   * Closes the screen, so that the customer sees what it covered: another request or their earlier screen.
   */
  const leave = () => walletNavigation.close(key);
  const showError = (site?: string, text = t('orvane_mobile_wc_connection_error_subtitle1')) => {
    showToastIfLeft(key, text);
    walletNavigation.replaceScreen(key, SCREENS.WC_ERROR, { name: site, text });
  };
  const report = (message: string) => host.report(message, 'wallet sites');

  const handleOnApprove = async (
    event: SessionRequest,
    { requestSession, fees }: { requestSession: ConnectedSite; fees?: FeeFields },
  ) => {
    const { method } = event.params.request;
    const isTransaction = getRequestKind(method) === 'transaction';
    const isSendRequest = method === RPCMethod.SendTransaction;
    if (isTransaction && getChainId(event) !== selectedChain.id) {
      // Another request has changed the network since this one was opened.
      const params = { requestEvent: event, requestSession };
      return walletNavigation.replaceScreen(key, SCREENS.WC_CHANGE_NETWORK, params);
    }
    if (hasStarted.current) return undefined;
    hasStarted.current = true;
    setBusy(true);

    const site = event.verifyContext.verified.origin;
    let client: WalletClient;
    let isUnanswered: boolean;
    try {
      client = await openClient(address);
      if (!isAwaitingResponse(client, event)) return showError(site);
      isUnanswered = await take(event);
    } catch {
      // If the request can't be marked as answered, it could be carried out twice.
      report('A request of a site failed');
      return showError();
    }
    // The request has already been answered from another screen.
    if (!isUnanswered) return leave();

    const execution = await executeRequestMethod(event, selectedChain, fees);
    if (execution.status === 'locked') {
      await unmarkTaken(event);
      hasStarted.current = false;
      return setBusy(false);
    }
    if (isTransaction) refreshAfterPayment();
    // After a lost response the site reports a failure, and the customer may ask it for the same again.
    if (isSendRequest && (execution.status === 'done' || execution.status === 'unknown'))
      storeLastSent(event);
    const sendResponse = () =>
      execution.status === 'done'
        ? sendResult(client, event, execution.result)
        : refuse(client, event, execution.error);
    await deliver(client, event, sendResponse);

    if (execution.status === 'done') {
      // If another request covers this screen or lies below it, the customer may not notice that this one has
      // closed, and could approve the same payment again.
      const hasOtherRequests = client.getPendingSessionRequests().some(({ id }) => id !== event.id);
      if (isSendRequest && (hasOtherRequests || !walletNavigation.isInFront(key)))
        host.showToast(t('orvane_mobile_wc_tx_sent'));
      return leave();
    }
    if (execution.status === 'unsupported')
      return walletNavigation.replaceScreen(key, SCREENS.WC_NOT_SUPPORTED);
    if (execution.status === 'unknown') return showFailure(key, { isUncertain: true });
    return showError(site, isSendRequest ? t('orvane_mobile_trx_refused') : undefined);
  };

  /** Refuses or forgets a request. The screen closes even if that fails. */
  const endRequest = async (end: () => Promise<unknown>) => {
    if (hasStarted.current) return;
    hasStarted.current = true;
    setBusy(true);
    await end().catch(() => report('A refusal of a site failed'));
    leave();
  };

  return {
    isBusy,
    leave,
    handleOnApprove,
    handleOnReject: (event: SessionRequest) =>
      endRequest(async () => {
        if (await take(event)) await refuse(await openClient(address), event, 'USER_REJECTED_METHODS');
      }),
    /** Closes the screen without an answer to the site. */
    handleOnIgnore: (event: SessionRequest) =>
      endRequest(async () => {
        if (await take(event)) await forget(await openClient(address), event);
      }),
    handleReject: ({ id, params }: SessionProposal) =>
      endRequest(async () => {
        const client = await openClient(address);
        await client.rejectSession({ id, reason: SDK_ERRORS.USER_REJECTED_METHODS });
        // Otherwise the site could go on sending proposals, which would fill the storage. Since it isn't
        // connected, the customer couldn't disconnect it. The page closes without waiting, since a silent relay
        // would keep it open.
        client
          .disconnectSession({ topic: params.pairingTopic, reason: SDK_ERRORS.USER_DISCONNECTED })
          .catch(() => report('A refused site could not be disconnected'));
      }),
    async handleAccept(proposal: SessionProposal) {
      if (hasStarted.current) return;
      hasStarted.current = true;
      setBusy(true);
      try {
        const client = await openClient(address);
        await client.approveSession({
          id: proposal.id,
          relayProtocol: proposal.params.relays[0]?.protocol,
          namespaces: buildNamespaces(proposal, address) ?? {},
        });
        reloadSites(cache);
        leave();
      } catch {
        report('The connection of a site failed');
        showError(proposal.verifyContext.verified.origin);
      }
    },
    async handleOnDisconnectSession(topic: string) {
      try {
        const client = await openClient(address);
        await client.disconnectSession({ topic, reason: SDK_ERRORS.USER_DISCONNECTED });
        walletNavigation.leave(key);
      } catch {
        report('The disconnection of a site failed');
        host.showToast(t('orvane_mobile_wc_connection_error_subtitle1'));
      }
      reloadSites(cache);
    },
  };
}
