import { openOnce } from './openOnce';

test('what could not be opened is tried again, and opened once for all who ask together', async () => {
  const open = jest.fn(async () => 'opened');
  open.mockRejectedValueOnce(new Error('locked'));
  const get = openOnce(open);
  await expect(get()).rejects.toThrow('locked');
  expect(await Promise.all([get(), get()])).toEqual(['opened', 'opened']);
  expect(open).toHaveBeenCalledTimes(2);
});
