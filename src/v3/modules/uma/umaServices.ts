import { endpoints } from '@/api/endpoints';
import { pathSegment } from '@/api/pathSegment';
import { storePaymentDetails } from '@/api/pendingPayments';
import { ApiFailure, type ApiResponse, UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { type ConfirmationValue, useQueryValue } from '@/money/resources/confirmationValues';
import { UmaServicesKeys } from '@/store/constants/umaServices';
import type { UmaPay } from './umaModel';

interface Envelope<Data> {
  status: string;
  detail: string;
  data: Data;
}

type UmaResponse<Data> = ApiResponse<Envelope<Data>> | undefined;

const BAD_REQUEST = 400;

/** Returns the response if the status in its body is "success", and otherwise throws. */
function requireSuccess<Data>(response: UmaResponse<Data>): UmaResponse<Data> {
  if (!response) return response;
  const { status } = response.data;
  // A body without a status comes from a proxy or another server in between, not from the back end, so it
  // isn't known whether the request succeeded.
  if (!status) throw new UnusableResponse('a UMA payment');
  // Any other status in the body is a refusal, whatever the HTTP status.
  if (status !== 'success') throw new ApiFailure({ ...response.data }, BAD_REQUEST);
  return response;
}

function getData<Data>(response: UmaResponse<Data>): Data {
  const data = requireSuccess(response)?.data.data;
  if (!data) throw new ApiFailure();
  return data;
}

/** Checks whether a UMA address can be paid, and returns the id of the payment. Rejects if it can't. */
export async function verifyUmaTag(tag: string): Promise<string> {
  const api = await createApi(UmaServicesKeys.VERIFY_UMA_TAG_SERVICE);
  const url = endpoints.umaHandle(pathSegment(tag, 'text'));
  return getData(await api.get<Envelope<{ uuid: string }>>(url)).uuid;
}

interface QuoteRequest {
  uuid: string;
  /** In the currency that the recipient gets. */
  toAmount: string;
  fromCurrency: string;
  toCurrency: string;
}

/** Requests a quote for a payment and returns the quote's id. */
export async function createPromiseUma({
  uuid,
  toAmount,
  fromCurrency,
  toCurrency,
}: QuoteRequest): Promise<string> {
  const api = await createApi(UmaServicesKeys.CREATE_PROMISE_UMA_SERVICE);
  const body = {
    uuid,
    to_amount: Number(toAmount),
    from_currency: fromCurrency,
    to_currency: toCurrency,
  };
  return getData(await api.post<Envelope<{ promise: string }>>(endpoints.umaPay, body)).promise;
}

/** Makes the payment at the price of its quote. */
export async function createTxnUma({ uuid, promise }: { uuid: string; promise: string }) {
  const api = await createApi(UmaServicesKeys.CREATE_TXN_UMA_SERVICE);
  await storePaymentDetails('SEND', 'uma');
  return requireSuccess(await api.post<Envelope<null>>(endpoints.umaPayUuid(pathSegment(uuid)), { promise }));
}

/**
 * Loads the current state of a payment. Each new quote (`promise`) changes the payment, so each has its own
 * query.
 */
export const useUmaPay = (uuid: string, promise?: string): ConfirmationValue<UmaPay> =>
  useQueryValue(
    {
      queryKey: ['umaPay', uuid, promise],
      queryFn: async () => {
        const api = await createApi(BACKGROUND_REQUEST, true);
        return getData(await api.get<Envelope<UmaPay>>(endpoints.umaPayUuid(pathSegment(uuid))));
      },
      meta: CHANGES_ANYTIME,
    },
    (pay) => pay,
  );
