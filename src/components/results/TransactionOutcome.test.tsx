import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { TextView } from '@zelto/norvela';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { appQueryClient, cacheTransaction } from '@/app/shared/queryClient';
import { getTransactions } from '@/money/transactions/transactionsRequests';
import { renderScreen } from '@/testing/renderScreen';
import { TransactionOutcome } from './TransactionOutcome';

const sandbox = testSandbox();
const pathOf = (id: string) => `/api/v3/transactions/${id}/`;

const show = (id: string) =>
  renderScreen(() => (
    <TransactionOutcome id={id}>
      {(transaction) => <TextView>{`${transaction.id} went well`}</TextView>}
    </TransactionOutcome>
  ));

test('shows no success if the transaction cannot be loaded, and offers to try again', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const id = (await getTransactions({ limit: '1' })).data?.data[0]?.id ?? '';
  sandbox.control.failNext(pathOf(id), 503);
  await show(id);
  await fireEvent.press(await screen.findByTestId('btn-transaction-retry'));
  expect(await screen.findByText(`${id} went well`)).toBeTruthy();
});

test('shows a new payment from the response that created it, even if it cannot be loaded again', async () => {
  connectApi({ onTransactionCreated: cacheTransaction });
  await sandbox.signIn('argentina@zelto.test');
  const paid = await sandbox.sendByTag();
  const id = paid?.data.id ?? '';
  sandbox.control.fault(pathOf(id), { status: 503, body: {}, times: 'always' });
  await show(id);
  expect(screen.getByText(`${id} went well`)).toBeTruthy();
  await waitFor(() => expect(sandbox.control.requests(pathOf(id))).toHaveLength(1));
  await waitFor(() => expect(appQueryClient.isFetching()).toBe(0));
  expect(screen.getByText(`${id} went well`)).toBeTruthy();
});
