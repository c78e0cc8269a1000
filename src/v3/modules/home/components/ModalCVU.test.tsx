import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { ThemeProvider } from '@zelto/norvela';
import { Provider } from 'react-redux';
import { getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { completeWalkthrough } from '@/store/appActions';
import { store } from '@/store/store';
import { getAcceptedTerms } from '../../../../../sandbox/services/main/terms';
import { ModalCVU } from './ModalCVU';

const mockConfiguration = { walkthrough_enabled: true };
jest.mock('@/platform/useRemoteValueBoolean', () => ({
  useRemoteValueBoolean: (key: keyof typeof mockConfiguration) => mockConfiguration[key],
}));

const sandbox = testSandbox();
const MAIL = 'argentina@zelto.test';
const TERMS = 'ar_wallet_cvu_account_vad';

test('new terms of the account number can be accepted only after both documents are ticked', async () => {
  const { control } = sandbox;
  const accepted = getAcceptedTerms(control.customer(MAIL), control.world).set(TERMS, false);
  await sandbox.signIn(MAIL);
  await store.dispatch(getTermsAndConditions());
  await render(
    <ThemeProvider>
      <Provider store={store}>
        <ModalCVU />
      </Provider>
    </ThemeProvider>,
  );
  expect(screen.queryByText(TERMS)).toBeNull();
  store.dispatch(completeWalkthrough());
  await screen.findByText(TERMS);

  const terms = screen.getByRole('checkbox', { name: 'ar_wallet_cvu_text_link' });
  const policy = screen.getByRole('checkbox', { name: 'ar_wallet_cvu_text_link_privacy' });
  await fireEvent.press(terms);
  await fireEvent.press(terms);
  await fireEvent.press(screen.getByText('understood'));
  await fireEvent.press(terms);
  await fireEvent.press(policy);
  expect(control.requests('/api/v3/tycs/', 'POST')).toEqual([]);
  await fireEvent.press(screen.getByText('understood'));
  await waitFor(() => expect(accepted.get(TERMS)).toBe(true));
  await waitFor(() => expect(screen.queryByText(TERMS)).toBeNull());
  expect(control.requests('/api/v3/tycs/', 'POST')).toHaveLength(1);
});
