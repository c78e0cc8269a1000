import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { createVideoPlayer } from 'expo-video';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { getRootRoutes, navigationRef, openRoute } from '@/app/shared/navigation';
import { appQueryClient } from '@/app/shared/queryClient';
import { loginConstants } from '@/store/constants/loginConstants';
import { store } from '@/store/store';
import { renderScreen } from '@/testing/renderScreen';
import { VideoPreview } from '../../components/VideoPreview';
import Reset2FA from './Reset2FA';

const sandbox = testSandbox();
const Stack = createNativeStackNavigator();
const reset = '/auth/api/v2/2fa/reset/';

async function askAs(username: string, isSignedIn = false) {
  const data = { username, password: 'Zelto1234' };
  store.dispatch({ type: loginConstants.REQUEST, payload: { data } });
  if (isSignedIn) store.dispatch({ type: loginConstants.SUCCESS_GET, payload: { data: {}, encrypt: true } });
  await render(
    <Provider store={store}>
      <QueryClientProvider client={appQueryClient}>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator>
            <Stack.Screen name="Reasons">{() => null}</Stack.Screen>
            <Stack.Screen name="Reset2FA" component={Reset2FA} />
          </Stack.Navigator>
        </NavigationContainer>
      </QueryClientProvider>
    </Provider>,
  );
  await act(async () => openRoute({ name: 'Reset2FA' }));
  await waitFor(() => expect(sandbox.control.requests(reset)).toHaveLength(1));
}
const shown = () => getRootRoutes()?.at(-1)?.name;

afterEach(() => appQueryClient.clear());

test('sends each customer their own e-mail, during a login and after it', async () => {
  for (const [username, isSignedIn] of [
    ['sms@zelto.test', false],
    ['methods@zelto.test', true],
  ] as const) {
    sandbox.control.clearRequests();
    await askAs(username, isSignedIn);
    await waitFor(() => expect(sandbox.control.lastMessage(username, 'mail')?.link).toBeDefined());
    expect(shown()).toBe('Reset2FA');
  }
});

test('if no reason was chosen, the request has an empty one', async () => {
  await askAs('sms@zelto.test');
  expect(sandbox.control.requests(reset)[0]?.body).toMatchObject({ reason: '' });
});

test.each([
  { what: 'an outage', status: 503, seconds: 0, helps: false },
  { what: 'too many requests with a short wait', status: 429, seconds: 30, helps: false },
  { what: 'too many requests with a long wait', status: 429, seconds: 300, helps: true },
])('$what: the customer is told that no e-mail was sent', async ({ status, seconds, helps }) => {
  const headers = { 'retry-after': String(seconds), 'throttle-show-time': '120' };
  sandbox.control.failNext(reset, status, { detail: 'Upstream' }, { headers });
  await askAs('sms@zelto.test');
  if (helps) expect(await screen.findByText('reset2fa_modal_title')).toBeOnTheScreen();
  else await waitFor(() => expect(store.getState().toast_norvela.textToast).toBe('error_handler_title'));
  expect(shown()).toBe('Reset2FA');
});

const Preview = () => <VideoPreview uri="recording.mp4" onLoad={jest.fn()} />;

test('the recorded video stops when the next screen opens', async () => {
  const pause = jest.spyOn(Object.getPrototypeOf(createVideoPlayer(null)), 'pause');
  await renderScreen(Preview, { otherRoutes: ['Reset2faEnd'] });
  expect(pause).not.toHaveBeenCalled();
  await act(async () => openRoute({ name: 'Reset2faEnd' }));
  expect(pause).toHaveBeenCalledTimes(1);
});
