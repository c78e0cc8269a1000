import type { testSandbox } from '@/api/testing/testSandbox';
import { plainStorage } from '@/platform/plainStorage';
import { loginConstants } from '@/store/constants/loginConstants';
import { store } from '@/store/store';
import { renderRoute } from '@/testing/renderRoute';

/** An Ethereum address that belongs to no customer. */
export const RECIPIENT = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';

/**
 * Opens the Web3 wallet on a network, given by its id, as the customer has left it there. Returns the texts of
 * its home screen.
 */
export async function openWallet(
  sandbox: ReturnType<typeof testSandbox>,
  { email = 'argentina@zelto.test', chain = '1' } = {},
): Promise<string[]> {
  await plainStorage.setItem('selectedChainId', chain);
  // The dialog that introduces connected sites would cover the home screen.
  await plainStorage.setItem('isWCModalOpened', 'true');
  await sandbox.signIn(email);
  // The wallet's keys are unlocked with the password of the login.
  store.dispatch({
    type: loginConstants.REQUEST,
    payload: { data: { username: email, password: 'Zelto1234' } },
  });
  store.dispatch({ type: loginConstants.COMPLETE_LOGIN_SUCCESS });
  return renderRoute({ name: 'OrvaneMenu' });
}
