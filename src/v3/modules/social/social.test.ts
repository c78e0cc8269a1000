import { testSandbox } from '@/api/testing/testSandbox';
import { pullToRefresh } from '@/testing/customer';
import { renderRoute } from '@/testing/renderRoute';

const sandbox = testSandbox();

test("a refresh keeps the feed if the exchange's profiles can't be loaded", async () => {
  const profiles = '*/lens/profileids/';
  await sandbox.signIn('argentina@zelto.test');
  const feed = await renderRoute({ name: 'Feed' });
  sandbox.control.fault(profiles, { status: 200, body: { code: '0001' }, times: 'always' });
  expect(await pullToRefresh()).toEqual(feed);
  expect(sandbox.control.requests(profiles)).toHaveLength(2);
});
