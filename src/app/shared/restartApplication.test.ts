import { endpoints } from '@/api/endpoints';
import { FetchApi } from '@/api/request/FetchApi';
import { withTimeLimit } from '@/api/timeLimit';
import { hasOldScripts, restart } from '@/platform/restart';
import { restartIfOutdated } from './restartApplication';

jest.mock('@/platform/restart', () => ({
  hasOldScripts: jest.fn(),
  restart: jest.fn(async () => undefined),
}));

beforeEach(() => jest.mocked(restart).mockClear());

/** Sends a payment. Returns the function that lets its response arrive. */
function startPayment(): () => Promise<void> {
  const response = Promise.withResolvers<void>();
  const payment = withTimeLimit(() => response.promise, { method: 'POST' });
  return async () => {
    response.resolve();
    await payment;
  };
}

test("doesn't restart if a payment gets its response during the check for an update", async () => {
  const finishPayment = startPayment();
  jest.mocked(hasOldScripts).mockImplementation(async () => {
    await finishPayment();
    return true;
  });
  await restartIfOutdated();
  expect(restart).not.toHaveBeenCalled();

  await finishPayment();
  await restartIfOutdated();
  expect(restart).toHaveBeenCalledTimes(1);
});

test("doesn't restart if a payment begins during the check for an update", async () => {
  let finishPayment = async () => {};
  jest.mocked(hasOldScripts).mockImplementation(async () => {
    finishPayment = startPayment();
    return true;
  });
  await restartIfOutdated();
  await finishPayment();
  expect(restart).not.toHaveBeenCalled();
});

test('restarts even if a screen is waiting for a new price, because that request changes nothing', async () => {
  jest.mocked(hasOldScripts).mockResolvedValue(true);
  const response = Promise.withResolvers<Response>();
  jest.spyOn(globalThis, 'fetch').mockReturnValue(response.promise);
  const priceRequest = new FetchApi({ headers: {} }).post(endpoints.promiseSwap);
  await restartIfOutdated();
  expect(restart).toHaveBeenCalledTimes(1);
  response.resolve(new Response());
  await priceRequest;
});
