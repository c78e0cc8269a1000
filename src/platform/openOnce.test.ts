import { openOnce } from './openOnce';

test('tries again after a failure, and opens only once for simultaneous calls', async () => {
  const open = jest.fn(async () => 'opened');
  open.mockRejectedValueOnce(new Error('locked'));
  const get = openOnce(open);
  await expect(get()).rejects.toThrow('locked');
  expect(await Promise.all([get(), get()])).toEqual(['opened', 'opened']);
  expect(open).toHaveBeenCalledTimes(2);
});
