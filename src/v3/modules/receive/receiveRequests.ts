import { endpoints } from '@/api/endpoints';
import { pathSegment } from '@/api/pathSegment';
import { createApi } from '@/api/request/createApi';
import { addressConstants } from '@/store/constants/addressConstants';
import { isLightningNetwork } from '@/store/constants/networks';
import { type AddressRecord, addressOn } from './receiveModel';

const DEFAULT_DESCRIPTION = 'Zelto';
/** In milliseconds. Delays the report of a failure, because an immediate retry would fail the same way. */
const FAILURE_DELAY = 3000;

/** Where the customer receives coins. All fields come from one response. */
export interface ReceiveTarget {
  /** To read, copy and share. The QR code may hold another text, such as an LNURL. */
  address: string;
  qr: string;
  memo: string;
  /** Only for an invoice. */
  expiresAt?: string;
}

/** What to receive. With an `amount` an invoice is created. */
interface ReceiveQuestion {
  currency: string;
  /** The network's code. */
  network: string;
  amount?: string;
  description?: string;
}

export class NotValidated extends Error {}

const openApi = () => createApi(addressConstants.ADDRESS_REQUEST, true, undefined, false);

async function read<Data>(
  answer: Promise<{ data: { data: Data } } | undefined>,
  isWhole: (data: Data) => unknown,
): Promise<Data> {
  const data = (await answer)?.data.data;
  if (data === undefined || !isWhole(data)) throw new Error('The answer is incomplete');
  return data;
}

async function createInvoice({
  currency,
  amount,
  network,
  description,
}: ReceiveQuestion): Promise<ReceiveTarget> {
  const api = await openApi();
  const body = { currency, amount, network, description: description || DEFAULT_DESCRIPTION };
  const { invoice, expired_at } = await read(
    api.post<{ data: { invoice: string; expired_at: string } }>(endpoints.addressInvoice, body),
    (data) => data.invoice,
  );
  return { address: invoice, qr: invoice, memo: '', expiresAt: expired_at };
}

async function getLnUrlAddress(): Promise<ReceiveTarget> {
  const api = await openApi();
  const { lnurl, SII } = await read(
    api.get<{ data: { lnurl: string; SII: string } }>(endpoints.addresLnUrl),
    (data) => data.lnurl,
  );
  return { address: SII, qr: lnurl, memo: '' };
}

async function getAddress(
  { currency, network }: ReceiveQuestion,
  mayCreate: boolean,
): Promise<ReceiveTarget> {
  const api = await openApi();
  const records = await read(
    api.get<{ data: AddressRecord[] }>(endpoints.addressUrl(pathSegment(currency))),
    Array.isArray,
  );
  const found = addressOn(records, currency, network);
  if (found?.address) return { address: found.address, qr: found.address, memo: found.memo_id ?? '' };
  if (!mayCreate) throw new NotValidated();
  const { data: created } = await read(
    (await openApi()).post<{ data: { data: { address: string; memo_id?: string | null } } }>(
      endpoints.addAddressUrl,
      { currency, network },
    ),
    ({ data }) => data?.address,
  );
  return { address: created.address, qr: created.address, memo: created.memo_id ?? '' };
}

/**
 * Returns where the customer receives coins on a network. With `mayCreate` a missing address is created;
 * without it `NotValidated` is thrown.
 */
export async function getReceiveTarget(
  question: ReceiveQuestion,
  mayCreate: boolean,
): Promise<ReceiveTarget> {
  try {
    if (!isLightningNetwork(question.network)) return await getAddress(question, mayCreate);
    return await (question.amount ? createInvoice(question) : getLnUrlAddress());
  } catch (failure) {
    if (!(failure instanceof NotValidated))
      await new Promise((resolve) => setTimeout(resolve, FAILURE_DELAY));
    throw failure;
  }
}
