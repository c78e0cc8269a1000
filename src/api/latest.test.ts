import { createLatest } from './latest';

/** A question whose answer comes when the test says so. */
function question(signalSeen: (signal: AbortSignal) => void = () => undefined) {
  const { promise, resolve, reject } = Promise.withResolvers<string>();
  const ask = (signal: AbortSignal) => {
    signalSeen(signal);
    return promise;
  };
  return { ask, resolve, reject };
}

test('only the last question is answered, whatever the order of the answers', async () => {
  const latest = createLatest();
  let oldSignal: AbortSignal | undefined;
  const [slow, lost, last] = [question((signal) => (oldSignal = signal)), question(), question()];
  const outcomes = [latest.ask(slow.ask), latest.ask(lost.ask), latest.ask(last.ask)];
  expect(oldSignal?.aborted).toBe(true);
  last.resolve('3');
  lost.reject(new Error('aborted'));
  slow.resolve('1');
  expect(await Promise.all(outcomes)).toEqual([
    { isCurrent: false },
    { isCurrent: false },
    { isCurrent: true, answer: '3' },
  ]);
});

test('the failure of the current question reaches the caller, that of a forgotten one does not', async () => {
  const latest = createLatest();
  await expect(latest.ask(() => Promise.reject(new Error('refused')))).rejects.toThrow('refused');
  const forgotten = question();
  const outcome = latest.ask(forgotten.ask);
  latest.forget();
  forgotten.reject(new Error('refused'));
  expect(await outcome).toEqual({ isCurrent: false });
});
