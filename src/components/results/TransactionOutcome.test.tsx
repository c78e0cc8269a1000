import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { TextView, ThemeProvider } from '@zelto/norvela';
import { testSandbox } from '@/api/testing/testSandbox';
import { appQueryClient } from '@/app/shared/queryClient';
import { getTransactions } from '@/money/transactions/transactionsRequests';
import { TransactionOutcome } from './TransactionOutcome';

const sandbox = testSandbox();

test('a movement that cannot be read is no success, and can be asked for again', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const id = (await getTransactions({ limit: '1' })).data?.data[0]?.id ?? '';
  sandbox.control.failNext(`/api/v3/transactions/${id}/`, 503);
  await render(
    <NavigationContainer>
      <ThemeProvider>
        <QueryClientProvider client={appQueryClient}>
          <TransactionOutcome id={id}>
            {(transaction) => <TextView>{`${transaction.id} went well`}</TextView>}
          </TransactionOutcome>
        </QueryClientProvider>
      </ThemeProvider>
    </NavigationContainer>,
  );
  await fireEvent.press(await screen.findByTestId('btn-transaction-retry'));
  expect(await screen.findByText(`${id} went well`)).toBeTruthy();
});
