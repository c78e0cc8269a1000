import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { formatAccountNumber } from '@/money/accounts/accountNumbers';
import { useExchangeAccount } from '@/money/accounts/useExchangeAccount';
import { UNKNOWN } from '@/money/amounts';
import { findGatewayAction } from '@/money/gateways/gatewayActions';
import { findLimit } from '@/money/limits/limitsModel';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { BankDataRow } from './BankDataCard';

const GATEWAY = 'bank-transfer';

const documentByCountry: Readonly<Partial<Record<string, string>>> = { AR: 'DNI', BR: 'CPF', MX: 'CURP' };

/** Returns the translation key of the document that identifies the customer in a transfer. */
export const getIDByCountry = (country: string | null | undefined): string =>
  documentByCountry[country ?? ''] ?? 'ID';

/** Loads the exchange's own bank account, with the limits and the fee for transfers to it. */
export function useBankDataInfo({ action }: { action: string }) {
  const { t } = useTranslation();
  const { fiat, feeRate: formatFeeRate } = useMoneyFormat();
  const currency = useSelector(accountCurrencySelector) ?? '';
  const { account, hasNone, isLoading, isError, load } = useExchangeAccount();
  // The loading state is ignored: without limits and fees, the customer still sees where to send money.
  useResources(resources.limits, resources.gateways);
  const customerAccount = useResources(resources.account);
  const limits = useSelector((state: RootState) => findLimit(state.limits.data, GATEWAY, action)?.limits);
  const fee = useSelector(
    (state: RootState) => findGatewayAction(state.gateways.allGatewaysData, GATEWAY, action)?.fee,
  );

  const formatLimit = (limit?: number) => {
    if (limit === undefined) return UNKNOWN;
    // The exchange sends a negative limit if there is none.
    return limit < 0 ? t('no_limits') : fiat({ value: limit, currency });
  };
  const rows: BankDataRow[] = [
    {
      title: 'limits_for_depositing_today',
      items: [
        { title: t('max_limit'), value: formatLimit(limits?.max_amount) },
        { title: t('min_limit'), value: formatLimit(limits?.min_amount) },
        { title: t('fee'), value: formatFeeRate(fee) },
      ],
    },
    {
      items: [
        { title: t('bank'), value: account?.bank_name ?? '' },
        {
          title: t('bank_account_number'),
          value: formatAccountNumber(account?.bank_account_number ?? ''),
          copied: account?.bank_account_number,
          canCopy: true,
        },
      ],
    },
    {
      items: [
        {
          title: t('bank_account_type'),
          value: account?.bank_account_type ? t(account.bank_account_type) : '',
        },
        {
          title: account?.owner_id_type ? t(account.owner_id_type) : '',
          value: account?.owner_id_number ?? '',
        },
      ],
    },
    { items: [{ title: t('holder'), value: account?.owner_name ?? '' }] },
  ];
  return {
    bankTransferInfoCountryRows: rows,
    account,
    hasNone,
    isLoading: isLoading || customerAccount.state === 'loading',
    isError: (isError && !account) || customerAccount.state === 'error',
    load: () => Promise.all([load(), customerAccount.retry()]),
  };
}
