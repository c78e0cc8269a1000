import { checkPermission } from './permission';

test.each([
  ['granted', { granted: true }, undefined, true],
  ['granted in part', { granted: false, limited: true }, undefined, true],
  ['refused, and granted when asked again', { granted: false }, { granted: true }, true],
  ['refused twice', { granted: false }, { granted: false }, false],
])('checks a permission that was %s', async (_what, before, asked, expected) => {
  const request = jest.fn(async () => asked ?? { granted: false });
  const isEnough = (answer: { granted: boolean; limited?: boolean }) => answer.limited === true;
  expect(await checkPermission({ get: async () => before, request, isEnough })).toBe(expected);
  expect(request).toHaveBeenCalledTimes(asked ? 1 : 0);
});
