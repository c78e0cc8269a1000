import { testSandbox } from '@/api/testing/testSandbox';
import { findHandleOwner } from './useHandleOwner';

const sandbox = testSandbox();
const PATH = '/api/v3/contacts/search/';

test('finds the owner of a handle on the second page, after longer handles that begin with it', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { qz_tag: handle } = sandbox.control.customer('mexico@zelto.test').account;
  const others = [{ first_name: 'Ana', last_name: null, qz_tag: `${handle}2` }];
  const firstPage = () => sandbox.control.fault(PATH, { status: 200, body: others });
  firstPage();
  expect(await findHandleOwner(handle)).toMatchObject([{ qz_tag: handle }]);
  expect(sandbox.control.requests(PATH).map(({ query }) => query.page)).toEqual([undefined, '2']);

  firstPage();
  sandbox.control.failNext(PATH, 404);
  expect(await findHandleOwner(handle ?? '')).toEqual([]);
});
