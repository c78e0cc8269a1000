import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { Congrats, type CongratsButton, NO_BUTTON } from '@/components/results/Congrats';
import { TransactionOutcome } from '@/components/results/TransactionOutcome';
import { getSimplifiedTransactionStatus } from '@/money/transactions/resultModel';
import { getMovedCurrency } from '@/money/transactions/transactionModel';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountDataSelector } from '@/store/selectors';
import type { Transaction } from '@/store/slices/transactions';

/** Result screen of a send. */
export default function SendCryptoResult() {
  const { id } = useRouteParams('SendCryptoResult');
  return (
    <TransactionOutcome id={id}>{(transaction) => <Result transaction={transaction} />}</TransactionOutcome>
  );
}

function Result({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const isPremium = useSelector(accountDataSelector)?.is_otc_account ?? false;
  const { id, status, crypto_amount, amount, currency } = transaction;

  const resultKind = getSimplifiedTransactionStatus(status);
  const createButton = (text: string, testID: string, onPress: () => void): CongratsButton => ({
    show: true,
    text,
    testID: `btn-transaction-send-crypto-${testID}`,
    onPress,
  });
  const { goHome } = navigationService;
  const handleSendAgain = () => navigationService.navigate('SendCryptoSelectCrypto');
  const homeText = t('send_crypto_screen_button_go_to_home');
  const amounts = {
    text: format({ value: crypto_amount, currency: getMovedCurrency(transaction) }),
    description: `= ${format({ value: amount, currency })}`,
  };

  switch (resultKind) {
    case 'SUCCESS':
      return (
        <Congrats
          status={resultKind}
          title={t(isPremium ? 'send_crypto_quessa_success_title' : 'send_crypto_success_title')}
          subtitle={t(isPremium ? 'send_crypto_quessa_success_subtitle' : 'send_crypto_success_subtitle')}
          additionalInfo={amounts}
          primaryButton={createButton(homeText, 'success-primary', goHome)}
          secondaryButton={createButton(t('success_button_other_send'), 'success-secondary', handleSendAgain)}
          tertiaryButton={
            isScreenAvailable('ActivityClass')
              ? createButton(t('see_detail'), 'pending-tertiary', () =>
                  navigationService.openOverHome({ name: 'ActivityClass', params: { id } }),
                )
              : NO_BUTTON
          }
        />
      );
    case 'ERROR':
      return (
        <Congrats
          status={resultKind}
          title={t('send_crypto_failure_title')}
          subtitle={t('send_crypto_failure_subtitle')}
          additionalInfo={amounts}
          primaryButton={createButton(t('retry'), 'error-primary', handleSendAgain)}
          secondaryButton={createButton(homeText, 'error-secondary', goHome)}
          tertiaryButton={NO_BUTTON}
        />
      );
    case 'PENDING':
      return (
        <Congrats
          status={resultKind}
          title={t(
            isPremium ? 'send_crypto_title_quessa_status_revision' : 'send_crypto_title_status_pending',
          )}
          subtitle={t(
            isPremium ? 'send_crypto_subtitle_quessa_status_revision' : 'send_crypto_subtitle_status_pending',
          )}
          primaryButton={createButton(homeText, 'revision-primary', goHome)}
          secondaryButton={createButton(t('success_button_other_send'), 'error-secundary', handleSendAgain)}
          tertiaryButton={NO_BUTTON}
        />
      );
  }
}
