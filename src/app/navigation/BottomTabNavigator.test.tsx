import { getOpenRouteName } from '@/app/shared/navigation';
import { connectRoutes } from '@/app/shared/offeredRoutes';
import { lazyScreen } from '@/app/shared/screens/lazyScreen';
import { sessionRecording } from '@/platform/sessionRecording';
import { renderScreen } from '@/testing/renderScreen';
import BottomTabNavigator from './BottomTabNavigator';

const Tab = lazyScreen(async () => ({ default: () => null }));

test('stops the session recording whichever tab opens first', async () => {
  connectRoutes(() => ({ component: Tab, access: 'signedIn' }));
  const stop = jest.spyOn(sessionRecording, 'stopRecording');
  await renderScreen(BottomTabNavigator, { params: { screen: 'Settings' } });
  expect([getOpenRouteName(), stop.mock.calls.length]).toEqual(['Settings', 1]);
});
