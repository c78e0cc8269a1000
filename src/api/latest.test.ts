import { createLatestRequest } from './latest';

/** A request whose response arrives when the test says so. */
function question(signalSeen: (signal: AbortSignal) => void = () => undefined) {
  const { promise, resolve, reject } = Promise.withResolvers<string>();
  const ask = (signal: AbortSignal) => {
    signalSeen(signal);
    return promise;
  };
  return { ask, resolve, reject };
}

test('returns only the response to the last request, whatever the order of the responses', async () => {
  const latest = createLatestRequest();
  let oldSignal: AbortSignal | undefined;
  const [slow, lost, last] = [question((signal) => (oldSignal = signal)), question(), question()];
  const outcomes = [latest.send(slow.ask), latest.send(lost.ask), latest.send(last.ask)];
  expect(oldSignal?.aborted).toBe(true);
  last.resolve('3');
  lost.reject(new Error('aborted'));
  slow.resolve('1');
  expect(await Promise.all(outcomes)).toEqual([
    { isLatest: false },
    { isLatest: false },
    { isLatest: true, response: '3' },
  ]);
});

test('rejects if the current request fails, but not if a forgotten one does', async () => {
  const latest = createLatestRequest();
  await expect(latest.send(() => Promise.reject(new Error('refused')))).rejects.toThrow('refused');
  const forgotten = question();
  const outcome = latest.send(forgotten.ask);
  latest.forget();
  forgotten.reject(new Error('refused'));
  expect(await outcome).toEqual({ isLatest: false });
});
