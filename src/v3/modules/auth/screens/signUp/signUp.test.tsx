import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationRef, navigationService } from '@/app/shared/navigation';
import { PermissionUserDataModal } from '@/components/identity/PermissionUserDataModal';
import { getAdvertisingId, setAdvertisingIdAllowed } from '@/platform/attribution';
import { plainStorage } from '@/platform/plainStorage';
import { sessionRecording } from '@/platform/sessionRecording';
import { store } from '@/store/store';
import { PromotionSheet } from './PromotionSheet';
import RegisterEmail from './RegisterEmail';

jest.mock('expo-tracking-transparency', () => ({ getAdvertisingIdAsync: async () => 'id' }));
const sandbox = testSandbox();

test('lets the customer check promotion codes until one is valid', async () => {
  const onClose = jest.fn();
  await render(
    <Provider store={store}>
      <PromotionSheet isVisible onClose={onClose} />
    </Provider>,
  );
  const check = async (code: string) => {
    await userEvent.clear(screen.getByTestId('input-promo'));
    await userEvent.type(screen.getByTestId('input-promo'), code);
    await userEvent.press(screen.getByTestId('btn-submit-promo'));
  };
  await check('NOPE');
  expect(await screen.findByText('promotions_input_error')).toBeOnTheScreen();
  await check('zelto100');
  await userEvent.press(await screen.findByText('continue_register'));
  expect(onClose).toHaveBeenCalledTimes(1);
  const sent = sandbox.control.requests('/main/api/v3/promotions/validate/').map(({ body }) => body);
  expect(sent).toEqual([{ promotion_code: 'NOPE' }, { promotion_code: 'zelto100' }]);
});

test.each([
  { below: 'Onboarding', films: 1 },
  { below: 'BottomTabNavigator', films: 0 },
])('a sign-up opened over $below starts $films session recordings', async ({ below, films }) => {
  const video = jest.spyOn(sessionRecording, 'startRecording');
  const Stack = createNativeStackNavigator();
  await render(
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name={below} component={() => null} />
          <Stack.Screen name="RegisterEmail" component={RegisterEmail} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await act(async () => navigationService.navigate('RegisterEmail'));
  expect(video).toHaveBeenCalledTimes(films);
  video.mockRestore();
});

describe('consent to process personal data', () => {
  const KEY = '@isUserDataPermissions';
  const isAsked = () => screen.queryByTestId('modal-button-tyc-accept') !== null;
  async function open(props = {}) {
    await render(
      <Provider store={store}>
        <PermissionUserDataModal {...props} />
      </Provider>,
    );
    await act(async () => undefined);
  }

  beforeEach(async () => {
    jest.replaceProperty(Platform, 'OS', 'android');
    await plainStorage.removeItem(KEY);
  });
  afterEach(() => jest.restoreAllMocks());

  test.each([
    { stored: undefined, props: {}, asked: true },
    { stored: 'true', props: { modalPersist: true }, asked: false },
    { stored: 'false', props: {}, asked: false },
    { stored: 'false', props: { modalPersist: true }, asked: true },
    { stored: 'damaged', props: {}, asked: false },
  ])('is requested when $stored is stored and props are $props: $asked', async ({ stored, props, asked }) => {
    if (stored) await plainStorage.setItem(KEY, stored);
    await open(props);
    expect(isAsked()).toBe(asked);
  });

  test.each([
    { button: 'accept', props: {}, kept: 'true', id: 'id' },
    { button: 'accept', props: { isIdentityCheck: true }, kept: 'true', id: null },
    { button: 'reject', props: {}, kept: 'false', id: null },
    { button: 'reject', props: { customClose: jest.fn() }, kept: null, id: null },
  ])('pressing $button with props $props stores $kept', async ({ button, props, kept, id }) => {
    await setAdvertisingIdAllowed(false);
    await open(props);
    await userEvent.press(screen.getByTestId(`modal-button-tyc-${button}`));
    await waitFor(async () => expect(await plainStorage.getItem(KEY)).toBe(kept));
    expect(await getAdvertisingId()).toBe(id);
    if (props.customClose) expect(props.customClose).toHaveBeenCalledTimes(1);
  });

  test('allows the advertising identifier if the consent was given in an earlier version', async () => {
    const ANSWER_KEY = 'persist:advertising-allowed';
    await plainStorage.removeItem(ANSWER_KEY);
    expect(await getAdvertisingId()).toBeNull();
    await plainStorage.setItem(KEY, 'true');
    expect(await getAdvertisingId()).toBeNull();

    await plainStorage.removeItem(ANSWER_KEY);
    expect(await getAdvertisingId()).toBe('id');
  });
});
