import { resetBiometry, setBioCredentials, setCredentials } from '@/app/shared/unlock';
import { setLogged } from '@/store/appActions';
import { store } from '@/store/store';
import { firstRoute } from './firstRoute';

const login = { username: 'ana@zelto.test', password: 'Zelto1234' };

test.each([
  ['a PIN, signed in', true, () => setCredentials(login, '123456'), 'LoginPIN', true],
  ['a PIN, whose session has ended', false, () => setCredentials(login, '123456'), 'LoginPIN', true],
  ['a fingerprint alone', false, () => setBioCredentials(login, 'signature', 'faceid'), 'LoginPIN', true],
  ['a login without a PIN', true, resetBiometry, 'Pin', false],
  ['nothing', false, resetBiometry, 'Onboarding', false],
])('chooses the first route for a start with %s', (_case, logged, prepare, route, challenge) => {
  store.dispatch(resetBiometry());
  store.dispatch(prepare());
  store.dispatch(setLogged(logged));
  expect([store.dispatch(firstRoute()), store.getState().app.challenge]).toEqual([route, challenge]);
});
