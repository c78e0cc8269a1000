import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getOpenRouteName, navigationRef } from '@/app/shared/navigation';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { appQueryClient } from '@/app/shared/queryClient';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import { sessionRecording } from '@/platform/sessionRecording';
import { store } from '@/store/store';
import BottomTabNavigator from './BottomTabNavigator';

const Stack = createNativeStackNavigator();
const Tab = lazyScreen(async () => ({ default: () => null }));

test('stops the session recording whichever tab opens first', async () => {
  connectRoutes(() => ({ component: Tab, access: 'signedIn' }));
  const stop = jest.spyOn(sessionRecording, 'stopRecording');
  await render(
    <Provider store={store}>
      <QueryClientProvider client={appQueryClient}>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator>
            <Stack.Screen
              name="BottomTabNavigator"
              component={BottomTabNavigator}
              initialParams={{ screen: 'Settings' }}
            />
          </Stack.Navigator>
        </NavigationContainer>
      </QueryClientProvider>
    </Provider>,
  );
  expect([getOpenRouteName(), stop.mock.calls.length]).toEqual(['Settings', 1]);
});
