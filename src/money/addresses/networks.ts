import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { pathSegment } from '@/api/pathSegment';
import { TOO_MANY } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { QUIET_REQUEST } from '@/api/request/interceptors';

/** A network on which a currency travels. Amounts are plain digits of the currency. */
export interface CurrencyNetwork {
  currency: string;
  /** What a send costs; empty while the back end doesn't know it. */
  fee: string;
  /** Nothing, or an empty text, where there is no bound. */
  min_amount: string | null;
  max_amount: string | null;
  /** The currency's own network. */
  native_network: boolean;
  /** The title of the network in lists, such as a token standard. */
  network_standard: string;
  send: boolean;
  receive: boolean;
  /** Listed, but closed for the moment: in both directions, or in one (`isNetworkClosed`). */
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

/** Whether coins mustn't travel there for now. The customer sees such a network, and can't choose it. */
export const isNetworkClosed = (
  { moment_disabled, is_partial_disabled_send, is_partial_disabled_receive }: CurrencyNetwork,
  direction: Direction,
): boolean =>
  moment_disabled || (direction === 'send' ? is_partial_disabled_send : is_partial_disabled_receive) || false;

/** "Ethereum (ERC-20)": some know a network by its name and some by its standard, and the wrong one loses the coins. */
export function nameNetwork(name: string, standard: string | null): string {
  if (!standard) return name;
  return name.toLowerCase().includes(standard.toLowerCase()) ? standard : `${name} (${standard})`;
}

/** What a network is called on every screen, and in the details of a movement. */
export const networkName = ({ network_standard, network }: CurrencyNetwork): string =>
  nameNetwork(network.name, network_standard);

export const isOpenToSend = (record: CurrencyNetwork): boolean =>
  record.send && !isNetworkClosed(record, 'send');

export type Answer<Data> =
  | { status: 'success'; data: Data }
  /** `isLost`: nobody has answered what was asked. */
  | { status: 'error'; code?: unknown; detail?: unknown; data?: unknown; isLost?: boolean };

/** The session was refused, or too many ask: that says nothing of what was asked. */
const NO_ANSWERS: readonly (number | undefined)[] = [401, TOO_MANY];

/** The envelope of the back end, or of its refusal. Never rejects: each screen has its own words for a failure. */
export async function ask<Data>(
  send: () => Promise<{ data: { status?: string; data: Data } } | undefined>,
): Promise<Answer<Data>> {
  const outcome = await attempt(send);
  if (outcome.ended !== 'done') {
    const failure = 'failure' in outcome ? outcome.failure : undefined;
    const { code, detail, data } = failure?.data ?? {};
    const isLost = outcome.ended === 'unknown' || NO_ANSWERS.includes(failure?.status);
    return { status: 'error', code, detail, data, isLost };
  }
  const { status, ...answer } = outcome.data.data;
  return status === 'success' ? { status, data: answer.data } : { status: 'error', ...answer };
}

/** Every network of a currency, in the server's order. */
export const getCurrencyNetworks = (currency: string) =>
  ask<CurrencyNetwork[]>(async () => {
    const api = await createApi(QUIET_REQUEST, true);
    return api.get(endpoints.addresNetworksUrl(pathSegment(currency)));
  });
