import { screen } from '@testing-library/react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { renderScreen } from '@/testing/renderScreen';
import ZltHome from './ZltHome';

const sandbox = testSandbox();

test('says that all missions are done when there are none', async () => {
  await sandbox.signIn('argentina@zelto.test');
  for (const list of ['/api/v3/rewards/', '/api/v3/account-rewards/'])
    sandbox.control.failNext(list, 200, { data: [] });
  await renderScreen(ZltHome);
  expect(await screen.findByText('zlt_home_finish_title')).toBeOnTheScreen();
});
