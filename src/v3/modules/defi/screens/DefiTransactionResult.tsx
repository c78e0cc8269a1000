import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { openRoute, useRouteParams } from '@/app/shared/navigation';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { Congrats, NO_BUTTON } from '@/components/results/Congrats';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { TYPES } from '@/store/constants/defiTypes';
import { referenceCurrencySelector } from '@/store/selectors';

const titleKeys = {
  [TYPES.INVESTMENT]: 'defi_result_title_investment',
  [TYPES.INCREMENT_INVESTMENT]: 'defi_result_title_increment',
  [TYPES.DECREMENT_INVESTENT]: 'defi_result_title_decrement',
  [TYPES.REMOVE_INVESTMENT]: 'defi_result_title_remove_investment',
} as const;

const openDefi = () => openRoute({ name: 'Defi' });

/** Success screen after a deposit into a DeFi protocol or a withdrawal from it. */
export default function DefiTransactionResult() {
  const { t } = useTranslation();
  const { fiat, format } = useMoneyFormat();
  const referenceCurrency = useSelector(referenceCurrencySelector) ?? '';
  const { data: receipt, transactionType } = useRouteParams('DefiTransactionResult')?.data ?? {};

  if (!receipt || !transactionType) {
    return (
      <Page>
        <LoadError onRetry={openDefi} />
      </Page>
    );
  }
  const { crypto_amount_wallet, crypto_amount_wallet_reference, currency = '' } = receipt;
  return (
    <Congrats
      status="SUCCESS"
      title={t(titleKeys[transactionType])}
      additionalInfo={{
        text: format({ value: crypto_amount_wallet, currency }),
        description: `= ${fiat({ value: crypto_amount_wallet_reference, currency: referenceCurrency, hasCode: true })}`,
      }}
      primaryButton={{
        show: true,
        text: t('understood'),
        testID: 'btn-transaction-defi-success-primary',
        onPress: openDefi,
      }}
      secondaryButton={NO_BUTTON}
      tertiaryButton={NO_BUTTON}
    />
  );
}
