import { endpoints } from '@/api/endpoints';
import { pathSegment } from '@/api/pathSegment';
import { UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { addressConstants } from '@/store/constants/addressConstants';
import { isLightningNetwork } from '@/store/constants/networks';
import { type AddressRecord, findAddress } from './receiveModel';

const DEFAULT_DESCRIPTION = 'Zelto';
/** Delays the report of a failure, because an immediate retry would fail the same way. */
const FAILURE_DELAY_MS = 3000;

/** The address or invoice to which others send coins. All fields come from one response. */
export interface ReceiveTarget {
  /** To read, copy and share. The QR code may hold another text, such as an LNURL. */
  address: string;
  qr: string;
  memo: string;
  /** Only for an invoice. */
  expiresAt?: string;
}

/** With an `amount` an invoice is created. */
interface ReceiveRequest {
  currency: string;
  /** The network's code. */
  network: string;
  amount?: string;
  description?: string;
}

/** Thrown if the customer must pass the identity check before an address can be created. */
export class NotValidatedError extends Error {}

const createAddressApi = () => createApi(addressConstants.ADDRESS_REQUEST, true, undefined, false);

async function extractData<Data>(
  response: Promise<{ data: { data: Data } } | undefined>,
  isComplete: (data: Data) => unknown,
): Promise<Data> {
  const data = (await response)?.data.data;
  if (data === undefined || !isComplete(data)) throw new UnusableResponse();
  return data;
}

async function createInvoice({
  currency,
  amount,
  network,
  description,
}: ReceiveRequest): Promise<ReceiveTarget> {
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

async function getAddress({ currency, network }: ReceiveRequest, canCreate: boolean): Promise<ReceiveTarget> {
  const api = await createAddressApi();
  const records = await extractData(
    api.get<{ data: AddressRecord[] }>(endpoints.addressUrl(pathSegment(currency))),
    Array.isArray,
  );
  const record = findAddress(records, currency, network);
  if (record?.address) return { address: record.address, qr: record.address, memo: record.memo_id ?? '' };
  if (!canCreate) throw new NotValidatedError();
  return createAddress({ currency, network });
}

async function createAddress(body: { currency: string; network: string }): Promise<ReceiveTarget> {
  const api = await createAddressApi();
  const { data: record } = await extractData(
    api.post<{ data: { data: { address: string; memo_id?: string | null } } }>(endpoints.addAddressUrl, body),
    ({ data }) => data?.address,
  );
  return { address: record.address, qr: record.address, memo: record.memo_id ?? '' };
}

/**
 * Returns the address or invoice with which the customer receives coins on a network. If the address doesn't
 * exist yet, creates it if `canCreate` is true, and otherwise throws `NotValidatedError`.
 */
export async function getReceiveTarget(request: ReceiveRequest, canCreate: boolean): Promise<ReceiveTarget> {
  try {
    if (!isLightningNetwork(request.network)) return await getAddress(request, canCreate);
    return await (request.amount ? createInvoice(request) : getLnUrlAddress());
  } catch (failure) {
    if (!(failure instanceof NotValidatedError))
      await new Promise((resolve) => setTimeout(resolve, FAILURE_DELAY_MS));
    throw failure;
  }
}
