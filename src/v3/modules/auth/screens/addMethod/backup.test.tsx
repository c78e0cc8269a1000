import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { SessionManager } from '@/api/session/SessionManager';
import { testSandbox } from '@/api/testing/testSandbox';
import { emitLogout } from '@/api/userEpoch';
import { navigationService } from '@/app/shared/navigation';
import { secureStorage } from '@/platform/secureStorage';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import { create2faMethod } from '../../services/secondFactor/twoFactorService';
import { totpService } from '../../services/totpService';
import Create2faZeltoGeneratorBackup from './Create2faZeltoGeneratorBackup';

const sandbox = testSandbox();
const open = jest.spyOn(navigationService, 'navigate').mockReturnValue(undefined);
const confirmation = '/auth/api/2fa/devices/*/confirm/';
const older = { secret: 'AAAA', confirmed: true, username: 'somebody@else.test' };
const proceed = async () => userEvent.press(await screen.findByTestId('btn-continue'));

beforeEach(() => jest.clearAllMocks());

async function openBackup() {
  await sandbox.signIn('argentina@zelto.test');
  const method = await create2faMethod({ method: 'app', name: 'backup' });
  await renderScreen(Create2faZeltoGeneratorBackup, { params: { method } });
}

test('restores the previous generator when the back end refuses the new one', async () => {
  totpService.restoreGenerator(older);
  await openBackup();
  sandbox.control.failNext(confirmation, 400);
  await proceed();
  await waitFor(() => expect(open).toHaveBeenCalledWith('Create2faError', expect.anything()));
  expect(store.getState().keychain.generator).toEqual(older);
});

test("doesn't confirm a new generator that can't be stored because the storage is full", async () => {
  totpService.removeGenerator();
  await openBackup();
  const write = jest.spyOn(secureStorage, 'setItem').mockRejectedValue(new Error('full'));
  await proceed();
  await waitFor(() => expect(open).toHaveBeenCalledWith('Create2faError', expect.anything()));
  write.mockRestore();
  expect(sandbox.control.requests(confirmation)).toEqual([]);
});

test('keeps the new generator for another try as long as it may have been confirmed', async () => {
  totpService.removeGenerator();
  await openBackup();
  // The first response is lost. The second try is refused, because the code was already used.
  for (const fault of [
    { loss: 'drop', processed: true },
    { status: 400, body: {} },
  ] as const) {
    sandbox.control.fault(confirmation, fault);
    // The list of methods, which would show that the generator is confirmed, can't be loaded either.
    sandbox.control.fault('/auth/api/2fa/devices/', { loss: 'drop' });
    await proceed();
    await screen.findByTestId('btn-continue');
    expect(open).not.toHaveBeenCalled();
    expect(store.getState().keychain.generator?.confirmed).toBe(true);
  }
  await proceed();
  await waitFor(() => expect(open).toHaveBeenCalledWith('Create2faSuccess', expect.anything()));
});

test('keeps the new generator, without a message, if the customer logs out before its confirmation is answered', async () => {
  totpService.removeGenerator();
  await openBackup();
  const { shownAt } = store.getState().toast_norvela;
  const hold = sandbox.control.hold(confirmation, { processed: true });
  await proceed();
  await hold.arrived;
  await SessionManager.getInstance().removeTokens();
  emitLogout();
  hold.release();
  await screen.findByTestId('btn-continue');
  expect(store.getState().keychain.generator?.confirmed).toBe(true);
  expect(store.getState().toast_norvela.shownAt).toBe(shownAt);
});
