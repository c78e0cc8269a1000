import { createDedupedLoad, emitLogout } from './userEpoch';

test('shares a running load between all callers, but not with the next user', async () => {
  const share = createDedupedLoad<string>();
  const first = Promise.withResolvers<string>();
  const ask = jest.fn(() => first.promise);
  const answers = [share(ask), share(ask)];
  expect(ask).toHaveBeenCalledTimes(1);
  emitLogout();
  const next = share(async () => 'second');
  first.resolve('first');
  expect(await Promise.all([...answers, next])).toEqual(['first', 'first', 'second']);
});
