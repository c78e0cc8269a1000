import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { pathSegment } from '@/api/pathSegment';
import { reportFault } from '@/api/reportFault';
import { TOO_MANY_REQUESTS, UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { isLightningNetwork } from '@/store/constants/networks';

/** A network on which a currency can be sent or received. Amounts are in that currency, as plain digits. */
export interface CurrencyNetwork {
  currency: string;
  /** The fee for sending; empty while the back end doesn't know it. */
  fee: string;
  /** Null or empty if there is no limit. */
  min_amount: string | null;
  max_amount: string | null;
  /** Whether this is the currency's own network. */
  native_network: boolean;
  /** The network's token standard, such as "ERC-20", or another short name, such as "Polygon". */
  network_standard: string;
  send: boolean;
  receive: boolean;
  /** Still listed, but closed for now in both directions. The next two fields close one direction each. */
  moment_disabled?: boolean;
  is_partial_disabled_send: boolean;
  is_partial_disabled_receive?: boolean;
  messages?: readonly { level: string; title: string }[] | null;
  network: {
    code: string;
    name: string;
    use_memo: boolean;
    url_images?: { image_svg?: string; image_png?: string };
  };
}

export type Direction = 'send' | 'receive';

/** Whether the network is closed for now in a direction. Customers see such a network but can't select it. */
export function isNetworkUnavailable(
  { moment_disabled, is_partial_disabled_send, is_partial_disabled_receive }: CurrencyNetwork,
  direction: Direction,
): boolean {
  const isDirectionClosed = direction === 'send' ? is_partial_disabled_send : is_partial_disabled_receive;
  return moment_disabled || isDirectionClosed || false;
}

/**
 * Returns a label such as "Ethereum (ERC-20)". Some customers know a network by its name and some by its
 * standard, and coins sent over the wrong one are lost.
 */
function formatNetworkName(name: string, standard: string | null): string {
  if (!standard) return name;
  return name.toLowerCase().includes(standard.toLowerCase()) ? standard : `${name} (${standard})`;
}

/** Returns the label under which customers choose a network. */
export const networkName = ({ network_standard, network }: CurrencyNetwork): string =>
  formatNetworkName(network.name, network_standard);

export const isSendEnabled = (network: CurrencyNetwork): boolean =>
  network.send && !isNetworkUnavailable(network, 'send');

/** Returns the screen on which customers enter the amount that they send over a network. */
export const getAmountScreen = (networkCode: string) =>
  isLightningNetwork(networkCode) ? 'SendAmountLN' : 'SendCryptoAmount';

export type EnvelopeResult<Data> =
  | { status: 'success'; data: Data }
  /**
   * `isResponseLost`: there was no response, or only one that says nothing about the request itself, such as
   * "too many requests".
   */
  | { status: 'error'; code?: unknown; detail?: unknown; data?: unknown; isResponseLost?: boolean };

/** The HTTP statuses for a refused session and for too many requests, which say nothing about the request. */
const INCONCLUSIVE_STATUSES: readonly (number | undefined)[] = [401, TOO_MANY_REQUESTS];

/**
 * Sends a request and returns the envelope of the response, even if the back end refuses the request. Never
 * rejects, since each screen has its own error texts.
 */
export async function requestEnvelope<Data>(
  send: () => Promise<{ data: { status?: string; data: Data } } | undefined>,
): Promise<EnvelopeResult<Data>> {
  const outcome = await attempt(send);
  if (outcome.status !== 'done') {
    const failure = 'failure' in outcome ? outcome.failure : undefined;
    const { code, detail, data } = failure?.data ?? {};
    const isResponseLost = outcome.status === 'unknown' || INCONCLUSIVE_STATUSES.includes(failure?.status);
    return { status: 'error', code, detail, data, isResponseLost };
  }
  const { status, ...response } = outcome.data.data;
  if (!status) reportFault(new UnusableResponse('a request about addresses or networks'));
  return status === 'success' ? { status, data: response.data } : { status: 'error', ...response };
}

/** Fetches every network of a currency, in the back end's order. */
export const getCurrencyNetworks = (currency: string) =>
  requestEnvelope<CurrencyNetwork[]>(async () => {
    const api = await createApi(BACKGROUND_REQUEST, true);
    return api.get(endpoints.addresNetworksUrl(pathSegment(currency)));
  });
