import { NavigationContainer } from '@react-navigation/native';
import { act, render, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { startValidation } from '@/api/actions/validationActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { emitEvent } from '@/app/shared/events';
import { store } from '@/store/store';
import { review } from '../../../../../sandbox/world/validations';
import { useIdentityReview } from './useIdentityReview';

const sandbox = testSandbox();
const MAIL = 'new@zelto.test';

function Home() {
  useIdentityReview();
  return null;
}

test('what waits for the review opens as soon as a push message tells of its end', async () => {
  await sandbox.signIn(MAIL);
  await store.dispatch(startValidation('FULL'));
  review(sandbox.control.validation(MAIL), sandbox.control.world);
  await store.dispatch(getAccountData(true));
  await render(
    <Provider store={store}>
      <NavigationContainer>
        <Home />
      </NavigationContainer>
    </Provider>,
  );
  await waitFor(() => expect(store.getState().validation.data?.process?.status).toBe('PRO'));
  sandbox.control.advance({ minutes: 2 });
  await act(async () => emitEvent('Pushs', { retry: false, payload: {} }));
  await waitFor(() => expect(store.getState().account.schema).toBe('FULL'));
  await waitFor(() => expect(sandbox.control.requests('/main/api/v3/features/mobile/')).toHaveLength(1));
});
