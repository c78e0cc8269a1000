import { resetBiometry, setBioCredentials, setCredentials } from '@/app/shared/unlock';
import { setLogged } from '@/store/appActions';
import { store } from '@/store/store';
import { chooseFirstRoute } from './firstRoute';

const login = { username: 'ana@zelto.test', password: 'Zelto1234' };

test.each([
  ['a PIN and an open session', true, () => setCredentials(login, '123456'), 'LoginPIN', true],
  ['a PIN and an expired session', false, () => setCredentials(login, '123456'), 'LoginPIN', true],
  ['biometrics but no PIN', false, () => setBioCredentials(login, 'signature', 'faceid'), 'LoginPIN', true],
  ['an open session but no PIN', true, resetBiometry, 'Pin', false],
  ['no login', false, resetBiometry, 'Onboarding', false],
])('chooses the first route for a start with %s', (_case, logged, prepare, route, challenge) => {
  store.dispatch(resetBiometry());
  store.dispatch(prepare());
  store.dispatch(setLogged(logged));
  expect([store.dispatch(chooseFirstRoute()), store.getState().app.challenge]).toEqual([route, challenge]);
});
