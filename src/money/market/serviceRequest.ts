import { endpoints } from '@/api/endpoints';
import { fetchUpToDate } from '@/api/outdatedRequests';
import { throwIfTooLate } from '@/api/pendingPayments';
import { beginRequest, readResponse } from '@/api/request/customerRequest';
import { getIdentityHeaders } from '@/api/userAgent';

/** The version of the application that the trading back end expects in its header. */
const VERSION = '293';

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** Sends a request with the trading back end's own headers. A failure is neither shown nor retried. */
export async function serviceRequest<Answer>(method: Method, url: string, body?: object): Promise<Answer> {
  const pressedAt = Date.now();
  const [{ send }, identity] = await Promise.all([beginRequest(), getIdentityHeaders()]);
  // A change isn't sent if too much time has passed since the customer's press. The ticket of the live market
  // isn't requested by a press, so it is never too late.
  if (method !== 'GET' && url !== endpoints.websocketTicket) throwIfTooLate(pressedAt);

  const headers = { ...identity, VERSION, ...(body && { 'Content-Type': 'application/json' }) };
  const request = { method, headers, body: body && JSON.stringify(body) };
  const sendRequest = () => send(url, request, readResponse<Answer>);
  const { data } = await (method === 'GET' ? fetchUpToDate(url, sendRequest) : sendRequest());
  return data || ({} as Answer);
}
