import { errorMonitoring } from '@/platform/errorMonitoring';
import { Aborted, ApiFailure, UnusableResponse } from './request/answer';

const reportedFaults = new Set<string>();

/**
 * Reports a response that can't be used, or an error that isn't the failure of a request, so that the mistake
 * is ours. Each is reported only once, because most requests are repeated.
 */
export function reportFault(error: unknown): void {
  const isUnusable = error instanceof UnusableResponse;
  const isExpected = !isUnusable && (error instanceof ApiFailure || error instanceof Aborted);
  // Some services reject with their response, which may hold data of the customer.
  if (isExpected || !(error instanceof Error)) return;
  // A mistake is known by the place where it happens, since its message may differ each time.
  const place = isUnusable ? undefined : error.stack?.split('\n').slice(1, 4).join();
  const fault = place || error.message;
  if (reportedFaults.has(fault)) return;
  reportedFaults.add(fault);
  errorMonitoring.report(error, isUnusable ? 'response' : 'request');
}
