import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { getRootRoutes, navigationRef, navigationService, openRoute } from '@/app/shared/navigation';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { setChallenge } from '@/store/appActions';
import { store } from '@/store/store';
import { keepLockOnTop } from './keepLockOnTop';

const Nothing = () => null;
const Stack = createNativeStackNavigator();
const Tabs = createNativeStackNavigator();
let fromWallet: (tab: string) => void;
const Wallet = ({ navigation }: { navigation: { navigate: typeof fromWallet } }) => {
  fromWallet = navigation.navigate;
  return null;
};
const Home = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="Wallet" component={Wallet} />
    <Tabs.Screen name="Trade" component={Nothing} />
  </Tabs.Navigator>
);

const PUBLIC = ['LoginPINModal', 'TokenGenerator', 'HomeLoader'];
const PRIVATE = ['Confirm', 'Result', 'StorageBrokenModal', 'OtpActionValidatonDetail'];

beforeAll(() =>
  connectRoutes((name) => ({ component: Nothing, access: PUBLIC.includes(name) ? 'everyone' : 'signedIn' })),
);

const open = (routes: string[]) =>
  render(
    <NavigationContainer ref={navigationRef} initialState={{ routes: routes.map((name) => ({ name })) }}>
      <Stack.Navigator UNSTABLE_router={keepLockOnTop}>
        <Stack.Screen name="Home" component={Home} />
        {[...PUBLIC, ...PRIVATE].map((name) => (
          <Stack.Screen key={name} name={name} component={Nothing} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
const stack = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

test.each([
  [
    'a timer closes screens',
    ['Home', 'Confirm'],
    () => navigationService.pop(2),
    ['Home', 'LoginPINModal'],
    ['Home'],
  ],
  [
    'a response opens its result screen',
    ['Home', 'Confirm'],
    () => openRoute({ name: 'Result' as string }),
    ['Home', 'Confirm', 'Result', 'LoginPINModal'],
    ['Home', 'Confirm', 'LoginPINModal', 'Result'],
  ],
  [
    'a response closes the code screen, so that the customer cannot pay twice',
    ['Home', 'OtpActionValidatonDetail'],
    () => navigationService.close([getRootRoutes()?.[1]?.key ?? '']),
    ['Home', 'LoginPINModal'],
    // This action never removes the lock screen. Only the unlock itself does.
    ['Home', 'LoginPINModal'],
  ],
  [
    'a screen opens the home screen',
    ['Home', 'Confirm'],
    () => openRoute({ name: 'Home' as string }),
    ['Home', 'LoginPINModal'],
    ['Home'],
  ],
  ['the tab changes', ['Home'], () => fromWallet('Trade'), ['Home', 'LoginPINModal'], ['Home']],
  [
    'the stack is reset',
    ['Confirm'],
    () => navigationRef.reset({ index: 0, routes: [{ name: 'HomeLoader' }] }),
    ['HomeLoader', 'LoginPINModal'],
    ['HomeLoader'],
  ],
  [
    'a link opens a public screen',
    ['Home', 'TokenGenerator'],
    () => openRoute({ name: 'TokenGenerator' }),
    ['Home', 'TokenGenerator', 'LoginPINModal', 'TokenGenerator'],
    ['Home', 'TokenGenerator'],
  ],
  [
    'the stored login can no longer be used',
    ['Home'],
    () => openRoute({ name: 'StorageBrokenModal' }),
    ['Home', 'LoginPINModal', 'StorageBrokenModal'],
    ['Home', 'LoginPINModal', 'StorageBrokenModal'],
  ],
])('when %s, the PIN screen stays until the unlock', async (_case, before, move, locked, unlocked) => {
  for (const [challenge, after] of [
    [true, locked],
    [false, unlocked],
  ] as const) {
    store.dispatch(setChallenge(challenge));
    const view = await open([...before, 'LoginPINModal']);
    await act(async () => move());
    expect(stack()).toEqual(after);
    await view.unmount();
  }
});
