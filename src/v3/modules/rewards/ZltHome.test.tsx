import { NavigationContainer } from '@react-navigation/native';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import ZltHome from './ZltHome';

const sandbox = testSandbox();

test('says that all missions are done when there are none', async () => {
  await sandbox.signIn('argentina@zelto.test');
  for (const list of ['/api/v3/rewards/', '/api/v3/account-rewards/'])
    sandbox.control.failNext(list, 200, { data: [] });
  await render(
    <Provider store={store}>
      <NavigationContainer>
        <ZltHome />
      </NavigationContainer>
    </Provider>,
  );
  expect(await screen.findByText('zlt_home_finish_title')).toBeOnTheScreen();
});
