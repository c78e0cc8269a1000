import { createSharedLoad, startNewUserEpoch } from './userEpoch';

test('shares a running load between all callers, but not with the next user', async () => {
  const share = createSharedLoad<string>();
  const first = Promise.withResolvers<string>();
  const ask = jest.fn(() => first.promise);
  const answers = [share(ask), share(ask)];
  expect(ask).toHaveBeenCalledTimes(1);
  startNewUserEpoch();
  const next = share(async () => 'second');
  first.resolve('first');
  expect(await Promise.all([...answers, next])).toEqual(['first', 'first', 'second']);
});
