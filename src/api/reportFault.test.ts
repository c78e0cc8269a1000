import { errorMonitoring } from '@/platform/errorMonitoring';
import { reportFault } from './reportFault';
import { Aborted, ApiFailure, UnusableResponse } from './request/answer';
import { ServiceResponse } from './services/ServiceResponse';

test('reports a fault that is repeated only once, and nothing that a back end or a connection explains', () => {
  for (const price of ['1', '2']) {
    reportFault(new RangeError(`Invalid price: ${price}`));
    reportFault(new UnusableResponse('PRICES_REQUEST'));
    const refusal = ServiceResponse.createResponseError('0003', {});
    for (const failure of [new ApiFailure({}, 500), new ApiFailure(), new Aborted(), refusal])
      reportFault(failure);
  }
  expect(jest.mocked(errorMonitoring.report).mock.calls.map(String)).toEqual([
    'RangeError: Invalid price: 1,request',
    'Error: The response to PRICES_REQUEST lacks what the application needs,response',
  ]);
});
