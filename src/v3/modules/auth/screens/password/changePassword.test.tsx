import { StackActions } from '@react-navigation/native';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { getRootRoutes, navigationRef, navigationService } from '@/app/shared/navigation';
import { setLogged } from '@/store/appActions';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import ChangePasswordSteps from './ChangePasswordSteps';

jest.mock('@/app/shared/pushAlert');

const sandbox = testSandbox();
const reset = jest.spyOn(navigationService, 'navigateAndReset').mockReturnValue(undefined);

test.each([
  { typed: 'mistyped', changed: false },
  { typed: 'Zelto1234', changed: true },
])('entering $typed as the current password changes the password: $changed', async ({ typed, changed }) => {
  jest.clearAllMocks();
  await sandbox.signIn('argentina@zelto.test');
  store.dispatch(setLogged(true));
  const response = sandbox.control.hold('/auth/api/users/password/');
  await renderScreen(ChangePasswordSteps, { otherRoutes: ['Payment'] });
  const fields = [
    ['input-password', typed],
    ['input-password', 'Nueva1234'],
    ['input-repeat-pass', 'Nueva1234'],
  ] as const;
  for (const [field, password] of fields) {
    await userEvent.type(screen.getByTestId(field), password);
    await userEvent.press(screen.getByTestId('btn-next'));
  }
  // Before the response arrives, a link opens another screen.
  await response.arrived;
  await act(async () => navigationRef.dispatch(StackActions.push('Payment')));
  response.release();
  if (changed) await waitFor(() => expect(reset).toHaveBeenCalledWith('Login', { resetPassword: true }));
  else await waitFor(() => expect(getRootRoutes()?.map(({ name }) => name)).toEqual(['Payment']));
  await waitFor(() => expect(store.getState().app.logged).toBe(!changed));
});
