import { endpoints } from '@/api/endpoints';
import { pathSegment } from '@/api/pathSegment';
import { type ApiAnswer, ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { QUIET_REQUEST } from '@/api/request/interceptors';
import { willShowAs } from '@/api/underWay';
import { FOLLOWS_NEWS } from '@/app/shared/queryClient';
import { type Fact, useAskedFact } from '@/money/readings/facts';
import { UmaServicesKeys } from '@/store/constants/umaServices';
import type { UmaPay } from './umaModel';

interface Envelope<Data> {
  status: string;
  detail: string;
  data: Data;
}

type Answer<Data> = ApiAnswer<Envelope<Data>> | undefined;

/** An answer that says "error" is a refusal, whatever its HTTP status. One that says neither comes from somebody in between. */
function accepted<Data>(answer: Answer<Data>): Answer<Data> {
  if (answer && !answer.data.status) throw new ApiFailure();
  if (answer && answer.data.status !== 'success') throw new ApiFailure({ ...answer.data }, 400);
  return answer;
}

function dataOf<Data>(answer: Answer<Data>): Data {
  const data = accepted(answer)?.data.data;
  if (!data) throw new ApiFailure();
  return data;
}

/** Whether somebody can be paid at this address; the payment's id. */
export async function verifyUmaTag(tag: string): Promise<string> {
  const api = await createApi(UmaServicesKeys.VERIFY_UMA_TAG_SERVICE);
  return dataOf(await api.get<Envelope<{ uuid: string }>>(endpoints.umaHandle(pathSegment(tag, 'text'))))
    .uuid;
}

interface Wish {
  uuid: string;
  /** In what the recipient receives. */
  toAmount: string;
  fromCurrency: string;
  toCurrency: string;
}

/** Prices a payment; the id of the price. */
export async function createPromiseUma({ uuid, toAmount, fromCurrency, toCurrency }: Wish): Promise<string> {
  const api = await createApi(UmaServicesKeys.CREATE_PROMISE_UMA_SERVICE);
  const body = {
    uuid,
    to_amount: Number(toAmount),
    from_currency: fromCurrency,
    to_currency: toCurrency,
  };
  return dataOf(await api.post<Envelope<{ promise: string }>>(endpoints.umaPay, body)).promise;
}

/** Pays at the price that was promised. */
export async function createTxnUma({ uuid, promise }: { uuid: string; promise: string }) {
  const api = await createApi(UmaServicesKeys.CREATE_TXN_UMA_SERVICE);
  await willShowAs('SEND', 'uma');
  return accepted(await api.post<Envelope<null>>(endpoints.umaPayUuid(pathSegment(uuid)), { promise }));
}

/** The payment as the service holds it now. Each promised price makes another one of it. */
export const useUmaPay = (uuid: string, promise?: string): Fact<UmaPay> =>
  useAskedFact(
    {
      queryKey: ['umaPay', uuid, promise],
      queryFn: async () => {
        const api = await createApi(QUIET_REQUEST, true);
        return dataOf(await api.get<Envelope<UmaPay>>(endpoints.umaPayUuid(pathSegment(uuid))));
      },
      meta: FOLLOWS_NEWS,
    },
    (pay) => pay,
  );
