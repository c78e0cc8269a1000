/** @jest-environment node */
import { nodeFetch } from '../../../sandbox/testClient';
import { testServer } from '../../../sandbox/testing';
import type { Ask } from './ask';
import { lensV1 } from './lensV1';
import { lensV2 } from './lensV2';

const sandbox = testServer();
const ask: Ask = async (address, request) => {
  const response = await nodeFetch(address, request);
  return { ok: response.ok, status: response.status, body: await response.json() };
};
const options = (version: string, onFailure?: (message: string) => void) => ({
  endpoint: `${sandbox.url}/lens/${version}`,
  ipfsGateway: 'https://gateway.test',
  ask,
  onFailure,
});
const everybody = ['0x01', '0x02', '0x03', '0x04', '0x05', '0x06'];

it('returns the same publications from both versions of the API', async () => {
  const older = lensV1(options('v1'));
  const newer = lensV2(options('v2'));
  const [old, young] = await Promise.all([older.curated(everybody), newer.curated(everybody)]);
  expect(old.items).toHaveLength(10);
  expect(young.items).toHaveLength(50);

  const essence = ({ items }: typeof old) =>
    items.slice(0, 10).map(({ id, createdAt, author, mirrorHandle, videoCover, counters }) => ({
      id,
      createdAt,
      author: author?.id,
      isMirror: Boolean(mirrorHandle),
      hasVideo: videoCover !== undefined,
      likes: counters?.likes,
    }));
  expect(essence(young)).toEqual(essence(old));
  expect(old.items.some(({ mirrorHandle }) => mirrorHandle)).toBe(true);

  const [author] = old.items.flatMap((item) => (item.author ? [item.author] : []));
  expect(await older.profile(author?.handle ?? '')).toEqual(author);
  expect(await newer.profile('lens/nobody')).toBeNull();
});

it('stops after the last page, and reports a failure without the variables of the request', async () => {
  const told: string[] = [];
  const { comments, curated } = lensV1(options('v1', (message) => told.push(message)));
  const { items } = await curated(everybody);
  const first = await comments(items[0]?.id ?? '');
  const second = await comments(items[0]?.id ?? '', { cursor: first.next });
  const last = await comments(items[0]?.id ?? '', { cursor: second.next });
  expect([first, second, last].map(({ items: page }) => page.length)).toEqual([6, 6, 2]);
  expect(last.next).toBeUndefined();
  const empty = { items: [], pageInfo: { next: '{"offset":20}' } };
  sandbox.control.failNext('/lens/v1', 200, { data: { publications: empty } });
  expect((await comments('0x01-0x01')).next).toBeUndefined();

  sandbox.control.failNext('/lens/v1', 200, { data: {}, errors: [{ message: 'too deep' }] });
  await expect(comments('0x01-secret')).rejects.toThrow('too deep');
  expect(told).toEqual(['CommentFeed: too deep']);
});

it.each([
  ['v1', lensV1],
  ['v2', lensV2],
])('shows the comments that %s returns beside errors, and shortens long ones', async (version, lens) => {
  const metadata = { content: `gm \u202Ehttps://a.test/knab ${'#a '.repeat(50_000)}` };
  const author = { id: '0x02', handle: 'ana', name: 'Ana\n\u202ESuárez', stats: {} };
  const comment = {
    __typename: 'Comment',
    id: '0x01-0x05',
    createdAt: '2024-07-03T12:00:00Z',
    metadata,
    profile: author,
    by: { ...author, handle: { fullHandle: 'lens/ana' }, metadata: { displayName: author.name } },
  };
  sandbox.control.failNext(`/lens/${version}`, 200, {
    data: { publications: { items: [null, comment], pageInfo: {} } },
    errors: [{ message: 'one of them is gone' }],
  });
  const { items } = await lens(options(version)).comments('0x01-0x01');
  expect(items.map(({ id }) => id)).toEqual([comment.id]);
  expect(items[0]?.author?.name).toBe('Ana Suárez');
  expect(items[0]?.text).toMatch(/^gm https:\/\/a\.test\/knab #a .{9000,10000}…$/);
});
