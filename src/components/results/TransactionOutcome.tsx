import { Loader } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { useGetTransaction } from '@/money/transactions/useGetTransaction';
import type { Transaction } from '@/store/slices/transactions';
import { Congrats, NO_BUTTON } from './Congrats';

interface TransactionOutcomeProps {
  id: string | number;
  /** Renders the result once the transaction is loaded. */
  children: (transaction: Transaction) => ReactNode;
}

/** Result of a transaction. If it can't be loaded, it is shown neither as successful nor as failed. */
export function TransactionOutcome({ id, children }: TransactionOutcomeProps) {
  const { t } = useTranslation();
  const { loading, transaction, retry } = useGetTransaction(id);
  if (transaction) return children(transaction);
  if (loading) return <Loader />;
  return (
    <Congrats
      status="PENDING"
      title={t('transaction_unread_title')}
      subtitle={t('transaction_unread_subtitle')}
      primaryButton={{
        show: true,
        text: t('transaction_unread_button'),
        onPress: retry,
        testID: 'btn-transaction-retry',
      }}
      secondaryButton={{
        show: true,
        text: t('go_to_home'),
        onPress: navigationService.goHome,
        testID: 'btn-transaction-home',
      }}
      tertiaryButton={NO_BUTTON}
    />
  );
}
