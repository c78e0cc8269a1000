import { useTranslation } from 'react-i18next';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Congrats, type CongratsButton, type CongratsProps, NO_BUTTON } from '@/components/results/Congrats';
import { TransactionOutcome } from '@/components/results/TransactionOutcome';
import { InitialsWithText } from '@/components/transaction/InitialsWithText';
import { getOutcome, getSimplifiedTransactionStatus } from '@/money/transactions/resultModel';
import { getMovedCurrency } from '@/money/transactions/transactionModel';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { formatFullName } from '@/store/slices/tag';
import type { Transaction } from '@/store/slices/transactions';

/** Result screen of a transfer to a payment handle. */
export default function TagResult() {
  const { id } = useRouteParams('TagResult');
  return (
    <TransactionOutcome id={id}>{(transaction) => <Result transaction={transaction} />}</TransactionOutcome>
  );
}

function Result({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { id, status, amount, currency, crypto_amount, destiny, extra_data } = transaction;

  const createButton = (text: string, position: string, onPress: () => void): CongratsButton => ({
    show: true,
    text,
    onPress,
    testID: `btn-transaction-result-${position}`,
  });
  const handleSendAgain = () => navigationService.openOverHome({ name: 'Tag' });
  const handleOpenDetail = () => navigationService.openOverHome({ name: 'ActivityClass', params: { id } });

  const coin = getMovedCurrency(transaction);
  const fiatText = format({ value: amount, currency });
  const hasCoinAmount = Number(crypto_amount) && coin !== currency;
  const name = `${extra_data?.contact_first_name ?? ''} ${extra_data?.contact_last_name ?? ''}`.trim();
  const sharedProps: Pick<CongratsProps, 'additionalInfo' | 'detail'> = {
    additionalInfo: hasCoinAmount
      ? { text: format({ value: crypto_amount, currency: coin }), description: `= ${fiatText}` }
      : { text: fiatText },
    detail: {
      showCardContent: name !== '',
      CardContent: (
        <InitialsWithText
          title={formatFullName(name)}
          subtitle={destiny && destiny !== name ? destiny : ''}
        />
      ),
    },
  };

  const isCompleted = getOutcome(status) === 'completed';
  switch (getSimplifiedTransactionStatus(status)) {
    case 'SUCCESS':
      return (
        <Congrats
          {...sharedProps}
          status="SUCCESS"
          // A transfer that is in progress may still be cancelled.
          title={t(isCompleted ? 'zelto_tag_success_title' : 'tag_result_title_status_pending')}
          primaryButton={createButton(
            t('zelto_tag_success_primary_button'),
            'primary',
            navigationService.goHome,
          )}
          secondaryButton={createButton(
            t('zelto_tag_success_secondary_button'),
            'secondary',
            handleSendAgain,
          )}
          tertiaryButton={createButton(t('see_detail'), 'tertiary', handleOpenDetail)}
        />
      );
    case 'ERROR':
      return (
        <Congrats
          {...sharedProps}
          status="ERROR"
          title={t('zelto_tag_failure_title')}
          subtitle={t('zelto_tag_failure_description')}
          primaryButton={createButton(t('zelto_tag_failure_primary_button'), 'primary', handleSendAgain)}
          secondaryButton={createButton(
            t('zelto_tag_failure_secondary_button'),
            'secondary',
            navigationService.goHome,
          )}
          tertiaryButton={NO_BUTTON}
        />
      );
    default:
      return (
        <Congrats
          status="PENDING"
          title={t('tag_result_title_status_pending')}
          primaryButton={createButton(t('go_dashboard'), 'primary', navigationService.goHome)}
          secondaryButton={createButton(t('see_detail'), 'tertiary', handleOpenDetail)}
          tertiaryButton={NO_BUTTON}
        />
      );
  }
}
