import { act, fireEvent, screen } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { testCamera } from '@/components/capture/testCamera';
import { canPress, getScreenName, press, readTexts, type } from '@/testing/customer';
import { alerts } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { applicants } from '../../../../../../sandbox/services/kyc/applicant';
import { type Provider, startReview, startValidation } from '../../../../../../sandbox/world/validations';

jest.mock('@/platform/camera', () => require('@/components/capture/testCamera'));
// Native code, which doesn't run in tests.
jest.mock('expo-image-manipulator', () => {
  const image = {
    crop: () => image,
    rotate: () => image,
    resize: () => image,
    renderAsync: async () => image,
    saveAsync: async () => ({ uri: 'file:///photo.jpg', base64: 'AAAA' }),
  };
  return { ImageManipulator: { manipulate: () => image }, SaveFormat: {} };
});
jest.mock('expo-audio', () => ({
  createAudioPlayer: () => ({}),
  setAudioModeAsync: async () => undefined,
}));

const sandbox = testSandbox();
const MAIL = 'new@zelto.test';
const IN_REVIEW = "We're checking your details";

/** Opens the identity check on the choice of a country or, after an earlier check, on its first form. */
async function openCheck() {
  await sandbox.signIn(MAIL);
  await renderRoute({ name: 'AccountValidation' });
  return press('btn-account-activation-begin');
}

/**
 * Opens a new check for a customer whose earlier one was refused, so that the forms are filled in. `fields` are
 * set on the earlier check.
 */
async function openFilledCheck(country: keyof typeof applicants, fields = {}) {
  const applicant = sandbox.control.customer(MAIL);
  applicant.account.country = country;
  const refused = startValidation(country === 'BR' ? 'SHORT' : 'FULL', applicant, sandbox.control.world);
  const { personal, address, occupation } = applicants[country];
  Object.assign(refused.answers, personal, address, occupation);
  Object.assign(refused, { status: 'DIS', ...fields });
  return openCheck();
}

/** Goes on to the next form. */
const proceed = () => press('btn-continue');

/** Sends a message as a web page in the application does, and resolves with the texts of the screen. */
async function postMessage(data: string, url?: string): Promise<string[]> {
  const page = screen.container.queryAll((element) => element.type === 'WebView').at(-1);
  if (!page) throw new Error('There is no web page');
  await fireEvent(page, 'message', { nativeEvent: { url: url ?? page.props.source.uri, data } });
  return readTexts();
}

test('Brazil: the short check is in review only after the exchange has received the answers', async () => {
  await openFilledCheck('BR');
  await proceed();
  await proceed();
  // The address comes from the postal code.
  expect(await readTexts()).toContain('Avenida Paulista');
  await proceed();
  await type('Phone', '11912345678');
  await proceed();
  await type('input-otp', sandbox.control.lastMessage(MAIL, 'sms')?.code ?? '');
  for (const path of ['*/to_review/', '/kyc/api/v2/validations/*'])
    sandbox.control.fault(path, { loss: 'drop', times: 'always' });
  expect((await proceed()).join()).not.toContain(IN_REVIEW);
  sandbox.control.clearFaults();
  sandbox.control.fault('*/to_review/', { loss: 'drop' });
  expect((await press('Try again')).join()).not.toContain(IN_REVIEW);
  const validation = sandbox.control.validation(MAIL);
  expect(validation.status).toBe('WTG');
  expect((await press('Try again')).join()).toContain(IN_REVIEW);
  expect(validation).toMatchObject({
    status: 'PRO',
    answers: { id_number: '52998224725', address: 'Avenida Paulista', phone: '+5511912345678' },
  });
});

test('Argentina: a corrected answer stays when the customer goes back a step, and is sent', async () => {
  await openFilledCheck('AR');
  await proceed();
  await type('input-address', 'Calle Menor');
  expect(await press('btn-back-chevron')).not.toContain('Calle Menor');
  expect(await proceed()).toContain('Calle Menor');
  await proceed();
  expect(sandbox.control.validation(MAIL).answers).toMatchObject({ address: 'Calle Menor' });
});

test('Argentina: the reason why an address was refused is shown nowhere but on its form', async () => {
  const reason = 'Unknown postal code.';
  const refuse = () => {
    sandbox.control.failNext('*/address/', 400, { postal_code: [reason] });
    return proceed();
  };
  await openFilledCheck('AR');
  await proceed();
  expect(await refuse()).toContain(reason);
  expect(await press('btn-back-chevron')).not.toContain(reason);
  await proceed();
  await refuse();
  expect(await renderRoute({ name: 'AccountValidation' })).not.toContain(reason);
});

test('Colombia: asks for another city after the customer has changed the department', async () => {
  await openFilledCheck('CO');
  expect(await proceed()).toContain('Medellín');
  await press('choose-state');
  expect(await press('Atlántico')).not.toContain('Medellín');
  expect(canPress('btn-continue')).toBe(false);
  await press('choose-city');
  await press('Barranquilla');
  await proceed();
  expect(sandbox.control.validation(MAIL).answers).toMatchObject({ state: 'CO.ATL', city: 'Barranquilla' });
});

test.each<[Provider, string, boolean]>([
  ['VERIFF', 'done', true],
  ['VERIFF', 'canceled', false],
  ['VERIFF', 'error', false],
  ['METAMAP', 'verificationSuccess', true],
  ['METAMAP', 'verificationCanceled', false],
])(
  'Uruguay: after "%s" has reported "%s", the customer reads that the check is in review: %s',
  async (provider, message, isDone) => {
    sandbox.control.planValidations(MAIL, { provider });
    await openFilledCheck('UY', { isPhoneValidated: true });
    await proceed();
    await proceed();
    await proceed();
    // Messages of other sites are ignored.
    await postMessage(message, 'https://other.test/');
    expect(getScreenName()).toBe('AccountValidation');
    if (isDone) startReview(sandbox.control.validation(MAIL), sandbox.control.world, 'PRV');
    const texts = await postMessage(message);
    expect([texts.includes(IN_REVIEW), getScreenName()]).toEqual([
      isDone,
      isDone ? 'AccountValidation' : 'BottomTabNavigator',
    ]);
    // The provider has handed in the answers itself.
    expect(sandbox.control.requests('*/to_review/')).toEqual([]);
    if (isDone) expect((await press('btn-account-state')).join()).toContain('In progress');
  },
);

test('Mexico: goes on only with the oath, a proof of address and the declaration to act for oneself', async () => {
  testCamera.takePictureAsync.mockResolvedValue({
    uri: 'file:///photo.jpg',
    base64: 'AAAA',
    width: 3000,
    height: 4000,
  } as never);
  await openFilledCheck('MX', { isPhoneValidated: true });
  expect(canPress('btn-continue')).toBe(false);
  await press('check-declaration');
  await proceed();
  await proceed();
  await proceed();
  await act(async () => testCamera.props?.onStatus('READY'));
  expect(await press('Take photo')).toContain('Are your name and address easy to read?');
  await proceed();
  expect(canPress('btn-continue')).toBe(false);
  await press(/^I declare that I act on my own behalf/);
  expect(await proceed()).toContain('Place the document inside the frame');
  expect(sandbox.getSent('*/terms/')).toEqual([{ terms_conditions: true }, { terms_conditions: true }]);
  expect(sandbox.getSent('*/photos/')).toEqual([{ address_photo: expect.stringContaining(';base64,AAAA') }]);
});

test('Spain: the web page of the check can be left only after a question, or when it has ended', async () => {
  sandbox.control.customer(MAIL).account.country = 'ES';
  await openCheck();
  await press('check-terms');
  await press('check-law');
  await proceed();
  const warning = "You can come back whenever you want, but you'll have to start again";
  expect(await postMessage('exitAttempWebview')).toContain(warning);
  expect(await press('No, continue')).not.toContain(warning);
  await postMessage('exitWebview', 'https://other.test/');
  expect(getScreenName()).toBe('AccountValidation');
  await postMessage('exitWebview');
  expect([getScreenName(), alerts]).toEqual(['BottomTabNavigator', []]);
});

test('a customer who signed up without a country must choose one', async () => {
  const { account } = sandbox.control.customer(MAIL);
  sandbox.control.failNext('*/accounts/me/', 200, { ...account, country: '' }, { times: 'always' });
  await openCheck();
  await press('check-terms');
  await press('check-law');
  expect(canPress('btn-continue')).toBe(false);
  await press('choose-country');
  await press(/Colombia/);
  expect(canPress('btn-continue')).toBe(true);
});
