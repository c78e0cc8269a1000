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

const createAddressApi = () => createApi(addressConstants.ADDRESS_REQUEST, true, undefined, false);

async function extractData<Data>(
  response: Promise<{ data: { data: Data } } | undefined>,
  isComplete: (data: Data) => unknown,
): Promise<Data> {
  const data = (await response)?.data.data;
  if (data === undefined || !isComplete(data)) throw new Error('The answer is incomplete');
  return data;
}

async function createInvoice({
  currency,
  amount,
  network,
  description,
}: ReceiveQuestion): Promise<ReceiveTarget> {
  const api = await createAddressApi();
  const body = { currency, amount, network, description: description || DEFAULT_DESCRIPTION };
  const { invoice, expired_at } = await extractData(
    api.post<{ data: { invoice: string; expired_at: string } }>(endpoints.addressInvoice, body),
    (data) => data.invoice,
  );
  return { address: invoice, qr: invoice, memo: '', expiresAt: expired_at };
}

async function getLnUrlAddress(): Promise<ReceiveTarget> {
  const api = await createAddressApi();
  const { lnurl, SII } = await extractData(
    api.get<{ data: { lnurl: string; SII: string } }>(endpoints.addresLnUrl),
    (data) => data.lnurl,
  );
  return { address: SII, qr: lnurl, memo: '' };
}

async function getAddress(
  { currency, network }: ReceiveQuestion,
  mayCreate: boolean,
): Promise<ReceiveTarget> {
  const api = await createAddressApi();
  const records = await extractData(
    api.get<{ data: AddressRecord[] }>(endpoints.addressUrl(pathSegment(currency))),
    Array.isArray,
  );
  const found = addressOn(records, currency, network);
  if (found?.address) return { address: found.address, qr: found.address, memo: found.memo_id ?? '' };
  if (!mayCreate) throw new NotValidated();
  const { data: created } = await extractData(
    (await createAddressApi()).post<{ data: { data: { address: string; memo_id?: string | null } } }>(
      endpoints.addAddressUrl,
      { currency, network },
    ),
    ({ data }) => data?.address,
  );
  return { address: created.address, qr: created.address, memo: created.memo_id ?? '' };
}

/**
 * Returns where the customer receives coins on a network. If the address doesn't exist yet, creates it if
 * `mayCreate` is true, and otherwise throws `NotValidated`.
 */
export async function getReceiveTarget(request: ReceiveQuestion, mayCreate: boolean): Promise<ReceiveTarget> {
  try {
    if (!isLightningNetwork(request.network)) return await getAddress(request, mayCreate);
    return await (request.amount ? createInvoice(request) : getLnUrlAddress());
  } catch (failure) {
    if (!(failure instanceof NotValidated))
      await new Promise((resolve) => setTimeout(resolve, FAILURE_DELAY));
    throw failure;
  }
}
