import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationService } from '@/app/shared/navigation';
import { i18n } from '@/i18n/i18n';
import type { AppAction } from '@/store/slice';
import { store } from '@/store/store';
import { changePassword, generateRecoverPassword } from './passwordActions';
import { checkPassword } from './passwordRules';
import { confirmEmail, registerAction } from './registerActions';

const sandbox = testSandbox();
const passwords = { password: 'Nueva1234', password_repeat: 'Nueva1234' };

describe('sign-up', () => {
  const form = {
    username: 'nueva@mail.test',
    password: 'Zelto1234',
    country: 'MX',
    terms: true,
    privacy: true,
  };

  it('sends the promotion and referral codes, and the link in the e-mail confirms the account', async () => {
    const data = { promotion_code: 'A&B 1' };
    store.dispatch({ type: 'VALIDATE_PROMOCODE_REQUEST', payload: { data } });
    store.dispatch({ type: 'VALIDATE_PROMOCODE_SUCCESS', payload: { data } } as AppAction);
    expect(await store.dispatch(registerAction(form, 'ANA1'))).toBe('done');
    const [request] = sandbox.control.requests('/auth/authentication/register/');
    expect(request).toMatchObject({ query: data, headers: { 'referral-code': 'ANA1' } });

    const key = sandbox.control.lastMessage(form.username)?.link?.split('key=').at(-1) ?? '';
    const confirmed = await store.dispatch(confirmEmail(key));
    expect(confirmed?.type).toBe('CONFIRM_EMAIL_SUCCESS');
    expect(sandbox.control.customer(form.username).isEmailConfirmed).toBe(true);
  });

  test.each([400, 401])('shows a message when the back end refuses it with %i', async (status) => {
    jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
    sandbox.control.failNext('/auth/authentication/register/', status, {});
    expect(await store.dispatch(registerAction(form))).toBe('refused');
    expect(store.getState().toast_norvela.showToast).toBe(true);
    jest.useRealTimers();
  });

  it('says that the account may exist when the response is lost, and opens the login', async () => {
    const showAlert = jest.fn();
    const navigate = jest.spyOn(navigationService, 'navigate').mockImplementation();
    connectApi({ showAlert });
    sandbox.control.fault('/auth/authentication/register/', { processed: true, loss: 'drop' });
    expect(await store.dispatch(registerAction(form))).toBe('unknown');
    expect(showAlert.mock.lastCall).toContain(i18n.t('unknown_outcome_of_sign_up'));
    expect(navigate).toHaveBeenCalledWith('Login');
  });
});

describe('password', () => {
  const email = 'argentina@zelto.test';

  it("recovery doesn't reveal whether an address has an account", async () => {
    const ask = async (address: string) => {
      const { type } = (await store.dispatch(generateRecoverPassword(address))) ?? {};
      return [type, store.getState().reset_password.passwordKeyGenerated];
    };
    expect(await ask('nobody@mail.test')).toEqual(await ask(email));
  });

  test.each([400, 401] as const)("isn't changed when the old password is wrong (%i)", async (status) => {
    await sandbox.signIn(email);
    sandbox.control.setRefusedCodeStatus(status);
    const outcome = await store.dispatch(changePassword({ old_password: 'mistyped', ...passwords }));
    expect(outcome?.type).toBe('CHANGE_PASSWORD_FAILURE');
  });

  test.each([
    ['Zelto1234', []],
    ['zelto1234', ['one_mayus']],
    ['Ñandu1234', ['one_mayus']],
    ['ZELTOZELTO', ['one_number']],
    ['Ab1', ['eight_characters']],
  ])('%s breaks the rules %j', (password, broken) => {
    const failing = checkPassword(password).filter(({ isMet }) => !isMet);
    expect(failing.map(({ titleKey }) => titleKey)).toEqual(broken);
  });
});
