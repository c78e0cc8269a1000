import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import {
  getAccountValidation,
  putAccountValidationV2,
  startValidation,
  updateValidation,
} from '@/api/actions/validationActions';
import { answeringTimers, testSandbox } from '@/api/testing/testSandbox';
import { getRootRoutes, navigationRef, navigationService, openRoute } from '@/app/shared/navigation';
import { testCamera } from '@/components/capture/testCamera';
import { DEFAULT_LANGUAGE } from '@/i18n/accountLanguage';
import { i18n } from '@/i18n/i18n';
import { onBackKey } from '@/platform/backKey';
import { device } from '@/platform/device';
import type { Face } from '@/platform/faces.types';
import { settings } from '@/settings';
import { accountConstants } from '@/store/constants/accountConstants';
import { livenessCheck } from '@/store/constants/capture';
import { countriesConstants } from '@/store/constants/countriesConstants';
import { store } from '@/store/store';
import { applicants } from '../../../../../../sandbox/services/kyc/applicant';
import { startReview } from '../../../../../../sandbox/world/validations';
import AccountValidation from './AccountValidation';

jest.mock('@/platform/camera', () => require('@/components/capture/testCamera'));
jest.mock('@/platform/WebPage', () => ({ WebPage: () => null }));
jest.mock('@/platform/backKey', () => ({ onBackKey: jest.fn(() => () => undefined) }));
jest.mock('../../services/ding', () => ({ ding: jest.fn() }));

const sandbox = testSandbox();
const MAIL = 'new@zelto.test';
const Stack = createNativeStackNavigator();

const { personal: person, address: home, occupation: work } = applicants.AR;
const answers = [
  ['personal', 'personal_data', person],
  ['address', 'address_info', home],
  ['extra', 'occupation', work],
  ['extra', 'registered_tax_payer', { registered_tax_payer: false }],
] as const;

/** Starts an identity check and answers its first `steps` steps, so that the wizard continues after them. */
async function answer(steps: number, { phone = false } = {}) {
  const { data } = await store.dispatch(startValidation('FULL'));
  const id = String(data.kyc_id);
  const done = answers.slice(0, steps);
  for (const [part, , body] of done) await store.dispatch(putAccountValidationV2(id, body, part));
  if (phone) {
    await store.dispatch(putAccountValidationV2(id, { phone: '+5491122334455' }, 'phone'));
    sandbox.control.validation(MAIL).isPhoneValidated = true;
  }
  store.dispatch(updateValidation({ stepsCompleted: done.map(([, name]) => name) }));
  await store.dispatch(getAccountData(true));
}

const shown = () => getRootRoutes()?.at(-1)?.name;

async function open() {
  await render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="BottomTabNavigator">{() => null}</Stack.Screen>
          <Stack.Screen name="AccountValidation" component={AccountValidation} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await act(async () => openRoute({ name: 'AccountValidation' }));
}
const begin = async () => userEvent.press(await screen.findByTestId('btn-account-activation-begin'));

beforeEach(async () => {
  store.dispatch({ type: countriesConstants.REQUEST_GET_COUNTRIES });
  await sandbox.signIn(MAIL);
  await store.dispatch(getAccountData(true));
});
afterEach(() => jest.restoreAllMocks());

describe('before the countries are loaded', () => {
  const countries = '/auth/api/users/country/';

  test('closes the wizard if loading them fails', async () => {
    sandbox.control.failNext(countries, 503);
    await open();
    await waitFor(() => expect(shown()).toBe('BottomTabNavigator'));
  });

  test('closes the wizard on the back key', async () => {
    sandbox.control.hold(countries);
    await open();
    await act(async () => jest.mocked(onBackKey).mock.lastCall?.[0]());
    expect(shown()).toBe('BottomTabNavigator');
  });
});

test.each([
  ['the back key', () => jest.mocked(onBackKey).mock.lastCall?.[0]()],
  [
    'a swipe back on an iPhone',
    () => navigationRef.dispatch({ ...StackActions.pop(), source: getRootRoutes()?.at(-1)?.key }),
  ],
])('asks whether to leave after %s', async (_what, goBack) => {
  await answer(1);
  await open();
  await begin();
  await screen.findByLabelText('address_number');
  await act(async () => goBack());
  await userEvent.press(await screen.findByText('no_continue_validation'));
  expect(screen.getByLabelText('address_number')).toBeOnTheScreen();
});

test("doesn't ask for the country of a started check, even if the account loads after the wizard opens", async () => {
  await answer(0);
  store.dispatch({ type: accountConstants.ACCOUNT_RESET });
  await open();
  await screen.findByTestId('btn-account-activation-begin');
  await act(() => store.dispatch(getAccountData(true)));
  await begin();
  expect(await screen.findByTestId('input-first_name')).toBeOnTheScreen();
});

test("keeps the account's country if the account loads during the country step and no other is chosen", async () => {
  sandbox.control.customer(MAIL).account.country = 'UY';
  store.dispatch({ type: accountConstants.ACCOUNT_RESET });
  await open();
  await begin();
  await userEvent.press(await screen.findByTestId('check-terms'));
  await act(() => store.dispatch(getAccountData(true)));
  await userEvent.press(screen.getByTestId('check-law'));
  await userEvent.press(screen.getByTestId('btn-continue'));
  expect(await screen.findByTestId('input-first_name')).toBeOnTheScreen();
  expect(sandbox.control.customer(MAIL).account.country).toBe('UY');
});

/** Passes the short check of Brazil. Returns its id. */
async function passShortCheck() {
  sandbox.control.customer(MAIL).account.country = 'BR';
  const { data } = await store.dispatch(startValidation('SHORT'));
  startReview(sandbox.control.validation(MAIL), sandbox.control.world);
  sandbox.control.advance({ minutes: 2 });
  await store.dispatch(getAccountData(true));
  return String(data.kyc_id);
}

test('starts the full check after a passed short one, but only once the short one has been loaded', async () => {
  await passShortCheck();
  await open();
  sandbox.control.clearRequests();
  sandbox.control.failNext('/kyc/api/v2/validations/*', 503);
  await begin();
  await waitFor(() => expect(sandbox.control.requests('/kyc/api/v2/validations/*')).toHaveLength(1));
  expect(sandbox.control.requests('*/startvalidation/')).toEqual([]);
  await waitFor(() => expect(store.getState().toast_norvela.textToast).toBe('validation_not_sent'));
  await begin();
  expect(await screen.findByTestId('choose-net_income')).toBeOnTheScreen();
  expect(sandbox.control.requests('*/startvalidation/')).toMatchObject([{ body: { schema: 'FULL' } }]);
});

test('starts the full check after a passed short one that was loaded before and is refused now', async () => {
  const id = await passShortCheck();
  await store.dispatch(getAccountValidation(id));
  await open();
  sandbox.control.failNext(`/kyc/api/v2/validations/${id}/`, 403);
  await begin();
  expect(await screen.findByTestId('choose-net_income')).toBeOnTheScreen();
});

test('starts a new check if the record of the earlier one is gone', async () => {
  await answer(0);
  await open();
  sandbox.control.failNext('/kyc/api/v2/validations/*', 404);
  await begin();
  expect(await screen.findByTestId('input-first_name')).toBeOnTheScreen();
});

test.each([
  ['a new id', false],
  ['the same id', true],
])(
  'after a refused check, the next one with %s begins with the earlier answers, to be corrected',
  async (_what, hasSameId) => {
    await answer(4, { phone: true });
    const refused = sandbox.control.validation(MAIL);
    refused.status = 'DIS';
    if (hasSameId) sandbox.control.failNext('*/startvalidation/', 200, { kyc_id: refused.id });
    await open();
    await begin();
    expect(await screen.findByTestId('input-first_name')).toHaveDisplayValue('Nora');
  },
);

test('loads missing provinces, and loads them again on retry after a failure', async () => {
  await answer(1);
  sandbox.control.failNext('/main/api/v3/states', 503);
  await open();
  await begin();
  await userEvent.press(await screen.findByText('try_again'));
  await userEvent.press(await screen.findByTestId('choose-state'));
  expect(await screen.findByText('Buenos Aires')).toBeOnTheScreen();
});

test("offers a retry instead of an empty list if choices can't be loaded", async () => {
  await answer(0);
  sandbox.control.fault('*/constants/marital-status/', { status: 503, body: '', times: 1 });
  await open();
  await begin();
  await userEvent.press(await screen.findByText('try_again'));
  await userEvent.press(await screen.findByTestId('choose-marital_status'));
  expect(await screen.findByText('marital_status_single')).toBeOnTheScreen();
});

test('ignores an incomplete or refused tax number if the customer then answers no', async () => {
  await answer(3);
  await open();
  await begin();
  const yes = () => userEvent.press(screen.getByText('registered_tax_payer_yes'));
  const no = () => userEvent.press(screen.getByText('registered_tax_payer_no'));
  const send = () => userEvent.press(screen.getByTestId('btn-continue'));
  await screen.findByText('registered_tax_payer_yes');
  await yes();
  await userEvent.type(screen.getByLabelText('cuit'), '2030123');
  await no();
  await send();
  await screen.findByLabelText('phone_input');

  await userEvent.press(screen.getByTestId('btn-back-chevron'));
  await yes();
  await userEvent.type(screen.getByLabelText('cuit'), '20301234563');
  sandbox.control.failNext('*/extra/', 400, { cuit: ['Unknown.'] });
  await send();
  await screen.findAllByText('Unknown.');
  await no();
  expect(screen.queryByText('Unknown.')).toBeNull();
  await send();
  await screen.findByLabelText('phone_input');
  expect(sandbox.control.validation(MAIL).answers).toMatchObject({ registered_tax_payer: false });
  expect(sandbox.control.validation(MAIL).answers).not.toHaveProperty('cuit');
});

test('skips the phone steps when going back after the correct code', async () => {
  await answer(4);
  await open();
  await begin();
  await userEvent.type(await screen.findByLabelText('phone_input'), '1122334455');
  await userEvent.press(screen.getByTestId('btn-continue'));
  await userEvent.type(await screen.findByTestId('input-otp'), sandbox.control.lastMessage(MAIL)?.code ?? '');
  sandbox.control.hold('*/setup_provider/');
  await userEvent.press(screen.getByTestId('btn-continue'));
  await waitFor(() => expect(screen.queryByTestId('input-otp')).toBeNull());
  await fireEvent.press(screen.getByTestId('btn-back-chevron'));
  expect(screen.getByText('registered_tax_payer_title')).toBeOnTheScreen();
});

test('names the number that the code was sent to, even if another one has been typed since', async () => {
  i18n.addResource(DEFAULT_LANGUAGE, 'translation', 'phone_otp_verification_title', 'To {{phone}}');
  await answer(4);
  await open();
  await begin();
  await userEvent.type(await screen.findByLabelText('phone_input'), '1122334455');
  await userEvent.press(screen.getByTestId('btn-continue'));
  await userEvent.press(await screen.findByTestId('btn-change-phone'));
  await fireEvent.changeText(screen.getByLabelText('phone_input'), '1199');
  await act(async () => navigationService.goHome());

  await act(async () => openRoute({ name: 'AccountValidation' }));
  await begin();
  expect(await screen.findByText('To +5491122334455')).toBeOnTheScreen();
  await userEvent.press(screen.getByTestId('btn-change-phone'));
  expect(screen.getByLabelText('phone_input')).toHaveDisplayValue('1199');
});

test('clears a refused code when a new one is sent', async () => {
  await answer(4);
  await open();
  await begin();
  await userEvent.type(await screen.findByLabelText('phone_input'), '1122334455');
  jest.useFakeTimers({ ...answeringTimers, advanceTimers: true });
  await userEvent.press(screen.getByTestId('btn-continue'));
  await userEvent.type(await screen.findByTestId('input-otp'), '000000');
  await userEvent.press(screen.getByTestId('btn-continue'));
  await waitFor(() => expect(store.getState().validation.error).toBeTruthy());
  await act(async () => jest.advanceTimersByTime(60_000));
  await userEvent.press(screen.getByTestId('btn-send-again'));
  await waitFor(() => expect(screen.getByTestId('input-otp')).toHaveDisplayValue(''));
  jest.useRealTimers();
});

describe('the check of documents and face', () => {
  test.each([
    ['no provider can be set up', 503, {}],
    ['the application has no screens for the provider', 200, { provider: 'JUMIO', redirect_url: '' }],
  ])('opens the home screen when %s', async (_what, status, body) => {
    await answer(4, { phone: true });
    await open();
    sandbox.control.failNext('*/setup_provider/', status, body);
    await begin();
    await waitFor(() => expect(shown()).toBe('BottomTabNavigator'));
  });

  const front: Face = { yawAngle: 0, smilingProbability: 0 };
  const faces: Record<string, Face> = {
    right: { ...front, yawAngle: 40 },
    left: { ...front, yawAngle: -40 },
    smile: { ...front, smilingProbability: 1 },
  };
  const move = (movement = '') => act(async () => testCamera.props?.onFaces?.([faces[movement] ?? front]));
  const photos = () =>
    sandbox.control.requests('*/photos/').map(({ body }) => Object.keys(body as object)[0]);

  /** Opens the wizard at the liveness check, with both sides of the document already photographed. */
  async function openLifeProof() {
    await answer(4, { phone: true });
    const { photos: taken } = sandbox.control.validation(MAIL);
    Object.assign(taken, { id_photo: 'a', id_photo_2: 'b' });
    const { stepsCompleted } = store.getState().validation;
    store.dispatch(updateValidation({ stepsCompleted: [...stepsCompleted, 'id_photo', 'id_photo_2'] }));
    testCamera.takePictureAsync.mockResolvedValue({
      uri: 'file:///face.jpg',
      base64: 'AAAA',
      width: 1,
      height: 1,
    } as never);
    await open();
    await begin();
    await screen.findByText('selfie');
    await act(async () => testCamera.props?.onStatus('READY'));
  }

  test('takes a photo of each movement, repeats a lost one, and submits the answers once', async () => {
    await openLifeProof();
    const [first, second, third] = livenessCheck.LIFE_PROOF_MOVEMENTS;
    sandbox.control.fault('*/photos/', { loss: 'drop' });
    await move(first);
    await waitFor(() => expect(store.getState().toast_norvela.textToast).toBe('validation_not_sent'));
    for (const movement of [first, second, third]) {
      expect(await screen.findByText(String(movement))).toBeOnTheScreen();
      await move(movement);
    }
    expect(await screen.findByText('validation_end_wizzard_title2')).toBeOnTheScreen();
    await userEvent.press(screen.getByTestId('btn-go-home'));
    await waitFor(() => expect(store.getState().validation.data?.id_photo).toBeUndefined());
    expect(photos()).toEqual(['life_proof_1', 'life_proof_1', 'life_proof_2', 'life_proof_3']);
    for (const path of ['*/setup_provider/', '*/to_review/'])
      expect(sandbox.control.requests(path)).toHaveLength(1);
  });

  test.each([
    ['did not arrive are sent again', false],
    ['arrived are not sent again', true],
  ])('after a lost response, answers that %s', async (_what, processed) => {
    await openLifeProof();
    sandbox.control.fault('*/to_review/', { loss: 'drop', processed });
    for (const movement of livenessCheck.LIFE_PROOF_MOVEMENTS) {
      await screen.findByText(movement);
      await move(movement);
    }
    if (!processed) await userEvent.press(await screen.findByText('try_again'));
    expect(await screen.findByText('validation_end_wizzard_title2')).toBeOnTheScreen();
  });

  test('closes on the back key once the answers have been sent', async () => {
    await openLifeProof();
    for (const movement of livenessCheck.LIFE_PROOF_MOVEMENTS) {
      await screen.findByText(movement);
      await move(movement);
    }
    await screen.findByText('validation_end_wizzard_title2');
    await act(async () => jest.mocked(onBackKey).mock.lastCall?.[0]());
    expect(shown()).toBe('BottomTabNavigator');
  });

  test('shows why the answers were refused and lets the customer go back to them', async () => {
    await openLifeProof();
    sandbox.control.failNext('*/to_review/', 400, { detail: 'The document has expired.' });
    for (const movement of livenessCheck.LIFE_PROOF_MOVEMENTS) {
      await screen.findByText(movement);
      await move(movement);
    }
    expect(await screen.findByText('The document has expired.')).toBeOnTheScreen();
    await userEvent.press(screen.getByText('back'));
    await userEvent.press(screen.getByTestId('btn-back-chevron'));
    expect(screen.getByText('take_photo_again')).toBeOnTheScreen();
  });

  test("doesn't skip the selfie on an emulator in a released build", async () => {
    jest.spyOn(device, 'getDeviceIsEmulator').mockReturnValue(true);
    jest.replaceProperty(settings, 'simulatesCamera', false);
    await openLifeProof();
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
    await act(async () => jest.advanceTimersByTime(3_000));
    jest.useRealTimers();
    expect(screen.getByText('selfie')).toBeOnTheScreen();
  });
});
