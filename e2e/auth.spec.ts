import type { Page } from '@playwright/test';
import { generateCode } from '../sandbox/world/secondFactor';
import { expect, test } from './fixtures';
import { logOutOfLock, openScreen, signIn, typePin } from './signIn';
import { button, codeField, field, openMailLink, text } from './steps';

const home = (page: Page) => page.getByRole('tab', { name: 'Home' });

test.beforeEach(({ page }) => page.goto('/'));

async function logIn(page: Page, email: string, password = 'Zelto1234') {
  await field(page, 'input-email').fill(email);
  await field(page, 'input-password').fill(password);
  await page.keyboard.press('Enter');
}

async function setPin(page: Page) {
  // The home screen shows an explanation once. It may cover another screen that has been opened meanwhile.
  await page.addLocatorHandler(button(page, 'Got it'), (explained) => explained.dispatchEvent('click'), {
    noWaitAfter: true,
  });
  await page.getByTestId('btn-configure-pin').click();
  await typePin(page);
  await expect(page.getByText('Repeat your PIN')).toBeVisible();
  await typePin(page);
  await expect(home(page)).toBeVisible();
}

/** Types a code and continues. The screen for the code opens before the code has been delivered. */
async function typeCode(page: Page, read: () => string | undefined) {
  await codeField(page).waitFor();
  await expect.poll(read).toBeTruthy();
  await codeField(page).fill(read() ?? '');
  await button(page, 'Continue').click();
}

/** Replaces the camera with a moving picture. */
function showFilm() {
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d');
  setInterval(() => context?.fillRect(Math.random() * 300, 0, 10, 10), 100);
  navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(10);
}

test('after one customer logs out and another one logs in, nothing of the first is shown', async ({
  page,
}) => {
  await button(page, 'Log in').click();
  await logIn(page, 'argentina@zelto.test');
  await setPin(page);
  await page.reload();
  await page.getByText('Log in with your PIN').waitFor();
  await page.keyboard.type('654321');
  await expect(page.getByText('The PIN is incorrect')).toBeVisible();
  await logOutOfLock(page);

  await button(page, 'Log in').click();
  await logIn(page, 'brasil@zelto.test');
  await setPin(page);
  await button(page, 'Not right now').click();
  await page.getByTestId('btn-home-profile').filter({ visible: true }).click();
  await expect(text(page, /^Bruna/)).toBeVisible();
  await expect(page.getByText(/argentina@zelto.test|Suárez/)).toHaveCount(0);
});

test('the sign-up page contains no login form, because browsers would overwrite the password saved for that form', async ({
  page,
}) => {
  await button(page, 'Log in').click();
  await field(page, 'input-email').fill('ana@zelto.test');
  await button(page, 'Create account').click();
  await expect(page).toHaveTitle(/account/);
  await expect(page.getByTestId('input-password')).toHaveCount(0);
  await page.goBack();
  await expect(field(page, 'input-email')).toHaveValue('ana@zelto.test');
});

test('an invalid link leads back to the PIN screen of the customer who is logged in on the device', async ({
  page,
}) => {
  const pinScreen = page.getByText('Log in with your PIN');
  await signIn(page, 'argentina@zelto.test');
  await page.goto('/api/v2/2fa/reset/0000');
  await expect(page.getByText('This link no longer works')).toBeVisible();
  await button(page, 'Continue').click();
  await expect(pinScreen).toBeVisible();

  await page.goto('/api/users/reset-password/0000');
  for (const testId of ['input-password', 'input-repeat-pass']) {
    await field(page, testId).fill('Nueva1234');
    await button(page, 'Continue').click();
  }
  await expect(pinScreen).toBeVisible();
  await typePin(page, '654321');
  await expect(page.getByText('The PIN is incorrect')).toBeVisible();
  await typePin(page);
  // A press would be lost if an explanation opened at the same moment.
  await home(page).waitFor();
  await openScreen(page, 'Settings');
  await expect(text(page, /^Ana/)).toBeVisible();
});

test('logs in by text message after a wrong code and a lost response', async ({ page, sandbox }) => {
  await button(page, 'Log in').click();
  await logIn(page, ' SMS@zelto.test ');
  const refusal = page.getByText('The 2FA you entered is wrong');
  await typeCode(page, () => '000000');
  await expect(refusal).toBeVisible();
  // Each refused attempt sends a new code, and the previous one is no longer valid.
  sandbox.fault('/authentication/login/', { processed: true, loss: 'drop' });
  await typeCode(page, () => sandbox.messages('sms@zelto.test', 'sms')[1]?.code);
  await expect(page.getByText('Connection problem. Try again')).toBeVisible();
  await expect(codeField(page)).toHaveValue('');
  await typeCode(page, () => sandbox.messages('sms@zelto.test', 'sms')[1]?.code);
  await expect(refusal).toBeVisible();
  await typeCode(page, () => sandbox.messages('sms@zelto.test', 'sms')[2]?.code);
  await setPin(page);
});

test('logs in by text message, chosen from several methods', async ({ page, sandbox }) => {
  const email = 'methods@zelto.test';
  await button(page, 'Log in').click();
  await logIn(page, email);
  await button(page, /1234$/).click();
  await typeCode(page, () => sandbox.messages(email, 'sms')[0]?.code);
  await setPin(page);
});

test('the code generator can be restored from its backup code during a login, and then shows codes without the PIN', async ({
  page,
  sandbox,
}) => {
  const email = 'methods@zelto.test';
  await button(page, 'Log in').click();
  await logIn(page, email);
  await button(page, 'Zelto').click();
  await button(page, 'Import Zelto Code').click();
  await field(page, 'input-backup-code').fill('gezd gnbv gy3t qojq gezd gnbv gy3t qojq');
  await page.getByTestId('btn-import').click();
  await expect(codeField(page)).toHaveValue(/^\d{6}$/);
  await button(page, 'Continue').click();
  await setPin(page);

  await page.reload();
  await button(page, 'Check your Zelto Code').click();
  const shown = page.getByText(/^\d{3} \d{3}$/);
  await expect(async () => {
    const code = (await shown.innerText()).replace(' ', '');
    expect(code).toBe(sandbox.generatorCode(email));
  }).toPass();
});

test('the link in an e-mail confirms a new device, and works only once', async ({ page, sandbox }) => {
  await button(page, 'Log in').click();
  await logIn(page, 'link@zelto.test');
  await expect(page.getByText("We don't recognize this device")).toBeVisible();
  const link = sandbox.lastMessage('link@zelto.test')?.link;
  const refusal = page.getByText('The link has expired or was already used.');
  await openMailLink(page, link?.replace(/\w+$/, 'older'));
  await expect(refusal).toBeVisible();
  await openMailLink(page, link);
  await setPin(page);
  await openMailLink(page, link);
  await button(page, 'Confirm').click();
  await typePin(page);
  await expect(refusal).toBeVisible();
  await button(page, 'OK').click();
  await expect(home(page)).toBeVisible();
});

for (const [email, path] of [
  ['link@zelto.test', '/authentication/complete-login/*'],
  ['code@zelto.test', '/authentication/complete-login-code/'],
] as const) {
  test(`${email} can log in by trying again after a response was lost`, async ({ page, sandbox }) => {
    await button(page, 'Log in').click();
    await logIn(page, email);
    await expect(page.getByText(/We don't recognize this device|Enter the code/)).toBeVisible();
    sandbox.fault(path, { processed: true, loss: 'drop' });
    const { link, code = '' } = sandbox.lastMessage(email) ?? {};
    if (link) {
      await openMailLink(page, link);
      await button(page, 'Try again').click();
    } else {
      for (const _response of ['lost', 'received']) {
        await button(page, 'Enter the code').click();
        await codeField(page).fill(code);
      }
    }
    await setPin(page);
  });
}

test('a customer who confirms a login on another device is told so, and how to freeze the account', async ({
  page,
  browser,
  baseURL,
  sandbox,
}) => {
  const email = 'link@zelto.test';
  await button(page, 'Log in').click();
  await logIn(page, email);
  await expect(page.getByText('To log in, open the link that we sent to')).toBeVisible();

  const elsewhere = await browser.newContext({ baseURL, locale: 'en-US' });
  const other = await elsewhere.newPage();
  await openMailLink(other, sandbox.lastMessage(email)?.link);
  // Mail filters open links too, so only the press of a button confirms the login.
  await button(other, 'Confirm').click();
  await expect(other.getByText("You've confirmed a login")).toBeVisible();
  await expect(other.getByText('freeze your account right now from the email')).toBeVisible();
  await button(other, 'OK').click();
  await expect(button(other, 'Log in')).toBeVisible();
  await elsewhere.close();

  await button(page, 'Close').click();
  await button(page, 'Log in').click();
  await logIn(page, email);
  await setPin(page);
});

test('asks for the second factor first, and then for the code from an e-mail', async ({ page, sandbox }) => {
  const email = 'everything@zelto.test';
  await button(page, 'Log in').click();
  await logIn(page, email);
  await typeCode(page, () => sandbox.generatorCode(email));
  await button(page, 'Enter the code').click();
  await codeField(page).fill('000000');
  await button(page, 'OK').click();
  await button(page, 'Enter the code').click();
  await codeField(page).fill(sandbox.lastMessage(email)?.code ?? '');
  await setPin(page);
});

test("a friend's referral link leads through the sign-up to the first login", async ({ page, sandbox }) => {
  const email = 'nueva@mail.test';
  await page.goto('/ref/ANA1');
  await field(page, 'input-email').fill(` ${email} `);
  await button(page, 'Continue').click();
  await field(page, 'input-password').fill('Nueva1234');
  await button(page, 'Continue').click();
  await page.getByTestId('btn-preview').click();
  await page.getByText('Colombia').click();
  await page.getByTestId('terms-checkbox').click();
  await page.getByTestId('privacy-checkbox').click();
  sandbox.failNext('/authentication/register/', 400, { detail: 'Not now' });
  await button(page, 'Continue').click();
  await button(page, 'OK').click();
  // The friend is still rewarded: the second attempt carries the referral code too.
  await button(page, 'Create account').click();
  await button(page, 'Continue').click();
  await field(page, 'input-password').fill('Nueva1234');
  for (const _step of ['password', 'country']) await button(page, 'Continue').click();
  await expect(page.getByText('Your account is almost ready')).toBeVisible();
  const signUp = sandbox.requests('/auth/authentication/register/').at(-1);
  expect(signUp).toMatchObject({ headers: { 'referral-code': 'ANA1' }, body: { country: 'CO' } });
  await button(page, "I didn't get the email").click();
  await expect.poll(() => sandbox.messages(email, 'mail')).toHaveLength(2);

  await openMailLink(page, sandbox.lastMessage(email)?.link);
  await expect(page.getByText('Your email is confirmed')).toBeVisible();
  await logIn(page, email, 'Nueva1234');
  await setPin(page);
});

test('resetting the password by a link ends the session that was opened with the old one', async ({
  page,
  sandbox,
}) => {
  const email = 'mexico@zelto.test';
  await button(page, 'Log in').click();
  await button(page, 'Forgot your password?').click();
  await expect(page.getByText('Enter your email to reset your password')).toBeVisible();
  await field(page, 'input-email').fill(` ${email} `);
  sandbox.failNext('/auth/api/users/reset-password/', 429);
  await button(page, 'Send').click();
  await expect(page.getByText('There was an error, try again later')).toBeVisible();
  await button(page, 'Send').click();
  await expect(page.getByText("You'll get a link to change your password")).toBeVisible();
  const link = sandbox.lastMessage(email)?.link;
  await page.goto('/');
  await button(page, 'Log in').click();
  await logIn(page, email);
  await setPin(page);

  await openMailLink(page, link);
  await field(page, 'input-password').fill('Nueva1234');
  await button(page, 'Continue').click();
  await field(page, 'input-repeat-pass').fill('Nueva123');
  await expect(page.getByText("The passwords don't match")).toBeVisible();
  await field(page, 'input-repeat-pass').fill('Nueva1234');
  await button(page, 'Continue').click();
  await expect(page.getByText('Your password has been changed')).toBeVisible();
  await logIn(page, email, 'Nueva1234');
  await setPin(page);
});

test("changes the password in the profile, where the browser's back button goes back one step at a time", async ({
  page,
}) => {
  const email = 'uruguay@zelto.test';
  await button(page, 'Log in').click();
  await logIn(page, email);
  await setPin(page);
  await button(page, 'Not right now').click();
  await page.getByTestId('btn-home-profile').filter({ visible: true }).click();
  await button(page, 'Change password').click();
  await field(page, 'input-password').fill('Zelto1234');
  await button(page, 'Continue').click();
  await expect(page.getByText('Create your password')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('current password')).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Change password')).toBeVisible();

  await button(page, 'Change password').click();
  for (const [testId, password] of [
    ['input-password', 'Zelto1234'],
    ['input-password', 'Nueva1234'],
    ['input-repeat-pass', 'Nueva1234'],
  ] as const) {
    await field(page, testId).fill(password);
    await button(page, 'Continue').click();
  }
  await expect(page.getByText('Your password has been changed')).toBeVisible();
  await logIn(page, email, 'Nueva1234');
  await setPin(page);
});

test('second factors are added, used, and deleted again', async ({ page, sandbox }) => {
  const email = 'argentina@zelto.test';
  const lastCode = () => sandbox.lastMessage(email, 'sms')?.code;
  await button(page, 'Log in').click();
  await logIn(page, email);
  await setPin(page);
  await button(page, 'Set up 2FA').click();

  await page.getByText('SMS', { exact: true }).click();
  await button(page, 'Add my phone').click();
  await page.getByRole('textbox').last().fill('011 5555-1234');
  await button(page, 'Send code').click();
  await typeCode(page, lastCode);
  await expect(page.getByText("You've activated a new 2FA method")).toBeVisible();
  await button(page, 'See my methods').click();

  await page.getByText('Authentication app', { exact: true }).filter({ visible: true }).click();
  await button(page, 'Start').click();
  for (const _time of ['once', 'twice']) {
    await button(page, '+5491155551234').click();
    await button(page, 'Choose another method').click();
  }
  await button(page, 'Back').click();
  await button(page, 'Start').click();
  await button(page, '+5491155551234').click();
  await typeCode(page, () => '000000');
  await expect(page.getByText('The 2FA you entered is wrong')).toBeVisible();
  await typeCode(page, lastCode);
  const key = (await page.getByTestId('secret-card').innerText()).replace(/\s/g, '');
  await button(page, 'Continue').click();
  await typeCode(page, () => generateCode(key));
  await button(page, 'See my methods').click();

  await button(page, '+5491155551234').click();
  await button(page, 'Deactivate method').click();
  await button(page, 'Authenticator').click();
  await typeCode(page, () => generateCode(key));
  await expect(page.getByText("You've deactivated the 2FA method")).toBeVisible();
  await expect(button(page, '+5491155551234')).toHaveCount(0);

  await page.reload();
  await logOutOfLock(page);
  await button(page, 'Log in').click();
  await logIn(page, email);
  await typeCode(page, () => generateCode(key));
  await setPin(page);
});

test('a lost second factor is recovered by a video', async ({ page, sandbox }) => {
  const email = 'sms@zelto.test';
  test.slow();
  await page.addInitScript(showFilm);
  await page.reload();
  await button(page, 'Log in').click();
  await logIn(page, email);
  await button(page, "I can't use any of these methods").click();
  await page.getByText('I changed or lost my phone').click();
  await button(page, 'Continue').click();
  await expect(page.getByText("We've sent a link to")).toBeVisible();
  await expect.poll(() => sandbox.lastMessage(email, 'mail')).toBeTruthy();
  await openMailLink(page, sandbox.lastMessage(email, 'mail')?.link);
  await button(page, 'Record video').click();
  sandbox.failNext('/storage/uploads/*', 403);
  await field(page, 'reset2fa-intro-button-primary').click();
  await expect(page.getByText('An unexpected error has occurred')).toBeVisible({ timeout: 15_000 });
  await expect(page.getByText('Check your video before you finish')).toBeVisible({ timeout: 15_000 });
  // The camera is off: the only video on the screen is the recording.
  await expect(page.locator('video')).toHaveCount(1);
  await expect(page.getByRole('progressbar')).toHaveCount(0);

  const review = '/kyc/api/v2/validations/*/to-review/';
  sandbox.failNext(review, 503);
  await button(page, 'Finish').click();
  await expect(page.getByText('An unexpected error has occurred')).toBeVisible();
  await button(page, 'Finish').click();
  await expect(page.getByText("We're checking your details")).toBeVisible();
  await expect.poll(() => sandbox.requests(review).at(-1)?.status).toBe(200);
  await openMailLink(page, sandbox.lastMessage(email, 'mail')?.link);
  await expect(page.getByText('This link no longer works')).toBeVisible();
});

test.describe('with a fingerprint', () => {
  test.use({ hasTouch: true });

  test('the application opens without the PIN, and asks for it when the fingerprint is refused', async ({
    page,
  }) => {
    let accepts = true;
    page.on('dialog', (question) => (accepts ? question.accept() : question.dismiss()));
    await button(page, 'Log in').click();
    await logIn(page, 'uruguay@zelto.test');
    await page.getByTestId('btn-configure-pin').click();
    await typePin(page);
    await expect(page.getByText('Repeat your PIN')).toBeVisible();
    await typePin(page);
    await button(page, 'Use biometrics').click();
    await expect(home(page)).toBeVisible();

    await page.reload();
    await expect(home(page)).toBeVisible();
    accepts = false;
    // A digit that is pressed while the question opens is lost.
    const refusal = page.waitForEvent('dialog');
    await page.reload();
    await refusal;
    await typePin(page);
    await expect(home(page)).toBeVisible();
  });

  test('the fingerprint stays off when the customer refuses its set-up, and can be turned on later', async ({
    page,
  }) => {
    let accepts = false;
    page.on('dialog', (question) => (accepts ? question.accept() : question.dismiss()));
    await signIn(page, 'uruguay@zelto.test');
    const toggle = field(page, 'switch-biometrics');
    const turnOn = async () => {
      await openScreen(page, 'UnlockSettings');
      await expect(toggle).not.toBeChecked();
      await toggle.click();
      await field(page, 'btn-biometric-configure').click();
      await expect(home(page)).toBeVisible();
    };
    await turnOn();
    accepts = true;
    await turnOn();
    await page.reload();
    await expect(home(page)).toBeVisible();
  });

  test('the next customer of the device has to type their own PIN', async ({ page }) => {
    const questions: string[] = [];
    let accepts = true;
    page.on('dialog', (question) => {
      questions.push(question.message());
      return accepts ? question.accept() : question.dismiss();
    });
    await signIn(page, 'uruguay@zelto.test');
    await openScreen(page, 'UnlockSettings');
    await field(page, 'switch-biometrics').click();
    await field(page, 'btn-biometric-configure').click();
    await expect(home(page)).toBeVisible();
    accepts = false;
    await page.reload();
    await logOutOfLock(page);

    accepts = true;
    await button(page, 'Log in').click();
    await logIn(page, 'mexico@zelto.test');
    await page.getByTestId('btn-configure-pin').click();
    await typePin(page);
    await expect(page.getByText('Repeat your PIN')).toBeVisible();
    await typePin(page);
    await button(page, 'Not now').click();
    await expect(home(page)).toBeVisible();
    expect(questions.splice(0)).toHaveLength(2);
    await page.reload();
    await typePin(page);
    await expect(home(page)).toBeVisible();
    expect(questions).toEqual([]);
  });
});
