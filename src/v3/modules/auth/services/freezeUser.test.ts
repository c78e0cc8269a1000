import { store } from '@/store/store';
import { freezeUser } from './freezeUser';
import { logIn, testLogins } from './testing/testLogins';

const sandbox = testLogins();

test('sends the request to freeze an account without the session, which an intruder may have ended', async () => {
  const email = 'argentina@zelto.test';
  await logIn(email);
  const attempt = sandbox.control.lastMessage(email)?.freezeLink?.split('/').at(-1) ?? '';
  await store.dispatch(freezeUser(attempt, jest.fn()));
  const [request] = sandbox.control.requests('/auth/api/login-attempt/freeze/*/');
  expect(request).toMatchObject({
    status: 200,
    headers: expect.not.objectContaining({ authorization: expect.anything() }),
  });
  expect(sandbox.control.customer(email).isFrozen).toBe(true);
});
