import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { getTermsAndConditionByCode, getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { getAcceptedTerms } from '../../../sandbox/services/main/terms';
import { useTerms } from './useTerms';

const sandbox = testSandbox();
const MAIL = 'argentina@zelto.test';
const CODE = 'ar_wallet_fiat_conversion';
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

test('sends the chosen currency with the acceptance, and leaves the terms pending if that fails', async () => {
  const { control } = sandbox;
  const accepted = getAcceptedTerms(control.customer(MAIL), control.world).set(CODE, false);
  await sandbox.signIn(MAIL);
  const { result } = await renderHook(() => useTerms(CODE), { wrapper });
  await waitFor(() => expect(result.current.terms?.accepted).toBe(false));

  control.failNext('/api/v3/tycs/', 500);
  await act(async () => expect(await result.current.accept()).toBe(false));
  await act(async () => expect(await result.current.accept({ deposit_currency: 'ZQD' })).toBe(true));
  expect(accepted.get(CODE)).toBe(true);
  expect(control.customer(MAIL).account.deposit_currency).toBe('ZQD');
  await waitFor(() => expect(result.current.terms?.accepted).toBe(true));
});

test('terms are pending only until their document is accepted', async () => {
  const { control } = sandbox;
  const accepted = getAcceptedTerms(control.customer(MAIL), control.world);
  await sandbox.signIn(MAIL);
  for (const isPending of [true, false]) {
    accepted.set(CODE, !isPending);
    await store.dispatch(getTermsAndConditionByCode(CODE));
    expect(store.getState().termsAndConditions.termsPending).toBe(isPending);
  }
});

test('accepts the pending one of several versions of a document', async () => {
  const { control } = sandbox;
  const versions = [1, 2].map((id) => ({ id, code: CODE, accepted: id === 1 }));
  control.failNext('/api/v3/tycs/summary/', 200, { all: versions });
  await sandbox.signIn(MAIL);
  await store.dispatch(getTermsAndConditions());
  const { result } = await renderHook(() => useTerms(CODE), { wrapper });
  await act(async () => {
    await result.current.accept();
  });
  expect(control.requests('/api/v3/tycs/', 'POST').at(-1)?.body).toMatchObject({ tyc: 2 });
});
