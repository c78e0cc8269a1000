/** @jest-environment node */
import { store } from '@/store/store';
import { connectApi } from '../host';
import { testSandbox } from '../testing/testSandbox';
import { checkZLT, getInitialData, onRecolect, onRecolectAirdrop } from './zltActions';

jest.mock('@/platform/remoteConfiguration', () => ({ getRemoteValueBoolean: () => mockIsOn }));
let mockIsOn: boolean;

const sandbox = testSandbox();
const zlt = () => store.getState().zlt;
const showToast = jest.fn();

beforeEach(async () => {
  mockIsOn = true;
  showToast.mockClear();
  connectApi({ showToast });
});

test('claims a mission once and lists it as done', async () => {
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getInitialData());
  const [mission, ...others] = zlt().rewardsToClaim;
  if (!mission) throw new Error('There is a mission to claim');

  const both = [store.dispatch(onRecolect(mission)), store.dispatch(onRecolect(mission))];
  expect((await Promise.all(both)).map(({ status }) => status)).toEqual(['done', 'skipped']);
  expect(zlt().areasExplored[0]).toMatchObject({ key: mission.key, active: true });
  expect(zlt().rewardsToClaim.map(({ key }) => key)).toEqual(others.map(({ key }) => key));

  // As if the mission had been claimed on another device.
  expect((await store.dispatch(onRecolect(mission))).status).toBe('refused');
  expect(showToast).toHaveBeenCalledTimes(1);
  expect(zlt().areasExplored.filter(({ key }) => key === mission.key)).toHaveLength(1);
});

test('no longer offers a mission that was claimed while the missions were being read', async () => {
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getInitialData());
  const [mission] = zlt().rewardsToClaim;
  if (!mission) throw new Error('There is a mission to claim');
  const late = sandbox.control.hold('/api/v3/account-rewards/', { method: 'GET', processed: true });
  const loading = store.dispatch(getInitialData());
  await late.arrived;
  await store.dispatch(onRecolect(mission));
  late.release();
  await loading;
  expect(zlt().rewardsToClaim).not.toContainEqual(expect.objectContaining({ key: mission.key }));
});

test('adds a claimed airdrop to the total', async () => {
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getInitialData());
  const before = Number(zlt().zltTotal);
  const { pendingAirdrop } = zlt();
  await store.dispatch(onRecolectAirdrop());
  expect(zlt()).toMatchObject({ pendingAirdrop: 0, loadingRecolect: false });
  expect(Number(zlt().zltTotal)).toBe(before + pendingAirdrop);
});

test('turns the programme off if there is no goal, and sends no request if it is switched off remotely', async () => {
  await sandbox.signIn('colombia@zelto.test');
  await store.dispatch(checkZLT());
  expect(zlt()).toMatchObject({ ZLTEnabled: false, percent: 0, loading: false });
  mockIsOn = false;
  const asked = sandbox.control.requests('/rewards/summary/').length;
  await store.dispatch(checkZLT());
  expect(sandbox.control.requests('/rewards/summary/')).toHaveLength(asked);
});

test("keeps the stored missions if a list can't be loaded", async () => {
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getInitialData());
  const { areasExplorer } = zlt();
  sandbox.control.failNext('/api/v3/account-rewards/', 500);
  await store.dispatch(getInitialData());
  expect(zlt()).toMatchObject({ areasExplorer, error: true, loading: false });
});
