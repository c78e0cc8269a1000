import { endpoints } from '@/api/endpoints';
import { FetchApi } from '@/api/request/FetchApi';
import { withTimeLimit } from '@/api/timeLimit';
import { hasOldScripts, restart } from '@/platform/restart';
import { restartIfOutdated } from './restartApplication';

jest.mock('@/platform/restart', () => ({
  hasOldScripts: jest.fn(),
  restart: jest.fn(async () => undefined),
}));

test("doesn't restart during a payment, even if its response arrives before an update has been found", async () => {
  let answerPayment = () => {};
  const response = new Promise<void>((resolve) => {
    answerPayment = resolve;
  });
  const payment = withTimeLimit(() => response, { method: 'POST' });
  jest.mocked(hasOldScripts).mockImplementation(async () => {
    answerPayment();
    await payment;
    return true;
  });
  await restartIfOutdated();
  expect(restart).not.toHaveBeenCalled();

  answerPayment();
  await payment;
  await restartIfOutdated();
  expect(restart).toHaveBeenCalledTimes(1);
});

test('restarts even if a screen is waiting for a new price, because that request changes nothing', async () => {
  jest.mocked(restart).mockClear();
  jest.mocked(hasOldScripts).mockResolvedValue(true);
  let answerPriceRequest = (_response: Response) => {};
  const response = new Promise<Response>((resolve) => {
    answerPriceRequest = resolve;
  });
  jest.spyOn(globalThis, 'fetch').mockReturnValue(response);
  const priceRequest = new FetchApi({ headers: {} }).post(endpoints.promiseSwap);
  await restartIfOutdated();
  expect(restart).toHaveBeenCalledTimes(1);
  answerPriceRequest(new Response());
  await priceRequest;
});
