import { store } from '@/store/store';
import { connectApi } from '../host';
import { answeringTimers, testSandbox } from '../testing/testSandbox';
import { searchContacts } from './contactsActions';

const sandbox = testSandbox();
const path = '/api/v3/contacts/search/';
const showToast = jest.fn();
const found = () => store.getState().contacts.searchContacts;

beforeEach(async () => {
  showToast.mockClear();
  connectApi({ showToast });
  await sandbox.signIn('argentina@zelto.test');
  jest.useFakeTimers(answeringTimers);
});
afterEach(() => jest.useRealTimers());

test('sends a search only after the customer has stopped typing', async () => {
  const typing = new AbortController();
  const first = store.dispatch(searchContacts('mexi', '', typing.signal));
  await jest.advanceTimersByTimeAsync(300);
  typing.abort();
  const second = store.dispatch(searchContacts('méxico&co', 2));
  await jest.advanceTimersByTimeAsync(500);
  await Promise.all([first, second]);
  expect(sandbox.control.requests(path).map(({ query }) => query)).toEqual([
    { qz_tag: 'méxico&co', page: '2' },
  ]);
  expect(showToast).not.toHaveBeenCalled();
});

test('keeps the results of the last search when an earlier response arrives later', async () => {
  const hold = sandbox.control.hold(path);
  const slow = store.dispatch(searchContacts('brasil'));
  await jest.advanceTimersByTimeAsync(500);
  await hold.arrived;
  const qz_tag = sandbox.control.customer('mexico@zelto.test').account.qz_tag;
  const last = store.dispatch(searchContacts(qz_tag));
  await jest.advanceTimersByTimeAsync(500);
  await last;
  hold.release();
  await slow;
  expect(found()).toMatchObject({ isLoading: false, data: [{ qz_tag }] });
});

test('sends nothing and leaves the list empty when the search is aborted', async () => {
  const typing = new AbortController();
  const search = store.dispatch(searchContacts('mexico', '', typing.signal));
  typing.abort();
  await jest.advanceTimersByTimeAsync(500);
  await search;
  expect(found()).toMatchObject({ isLoading: false, data: [] });
  expect(sandbox.control.requests(path)).toEqual([]);
});
