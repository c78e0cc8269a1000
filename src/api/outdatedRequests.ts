/** Requests that have no response yet, in the order in which they were sent. */
const runningRequests = new Set<{ address: string; isOutdated: boolean }>();

/**
 * Marks the running requests as outdated. Called when the customer has changed something at a back end, or
 * may have.
 */
export function markRequestsOutdated(): void {
  for (const request of runningRequests) request.isOutdated = true;
}

/**
 * Fetches data, and repeats the request if its response may be stale and would undo what is already shown.
 * That is the case if the customer has changed something meanwhile, or if a later request to the same address
 * was answered first. Each change causes one repetition at most.
 */
export async function fetchUpToDate<Result>(
  address: string,
  sendRequest: () => Promise<Result>,
): Promise<Result> {
  const request = { address, isOutdated: false };
  runningRequests.add(request);
  try {
    const response = await sendRequest();
    if (!request.isOutdated) {
      for (const earlier of runningRequests) {
        if (earlier === request) break;
        if (earlier.address === address) earlier.isOutdated = true;
      }
      return response;
    }
  } finally {
    runningRequests.delete(request);
  }
  return fetchUpToDate(address, sendRequest);
}
