import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { createApi } from '@/api/request/createApi';

interface BetaResponse {
  data?: { approved?: boolean; subscription_date?: string | null };
}

/** Creates a client that shows no failures to the customer, except for a lost connection. */
const createSilentApi = (key: string) => createApi(key, false, undefined, false);

/** Whether the customer has already requested access to a product, or has it. False if loading fails. */
export async function hasRequestedBeta(product: string): Promise<boolean> {
  const outcome = await attempt(async () => {
    const api = await createSilentApi('GET_BETA_INFO');
    const url = `${endpoints.betaRequest}?product_name=${encodeURIComponent(product)}`;
    return (await api.get<BetaResponse>(url))?.data;
  });
  if (outcome.status !== 'done') return false;
  const { approved, subscription_date } = outcome.data.data ?? {};
  return Boolean(approved || subscription_date);
}

/** Requests access to a product. Resolves to whether that succeeded. Another request does no harm. */
export async function requestBeta(product: string): Promise<boolean> {
  const outcome = await change({ callerShowsOutcome: true }, async () => {
    const api = await createSilentApi('CREATE_BETA_INFO');
    return (await api.post<BetaResponse>(endpoints.betaRequest, { product_name: product }))?.data;
  });
  return outcome.status === 'done';
}
