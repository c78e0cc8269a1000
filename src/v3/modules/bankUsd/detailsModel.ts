import type { BankAccountUsdDetails, BankAccountUsdInfo } from '@/store/slices/bankAccount';

type Translate = (key: string) => string;

export interface DetailRow {
  label: string;
  value: string;
}

const accountOf = (details?: BankAccountUsdDetails) => details?.payroll?.account;

/** What somebody abroad needs to send dollars here. */
export function loadDetailsView(details: BankAccountUsdDetails | undefined, t: Translate): DetailRow[] {
  const account = accountOf(details);
  if (!account) return [];
  const type = account.accountType && t(`bank_account_usd_${account.accountType}`);
  return [
    { label: t('bank_account_usd_details_holder'), value: account.owner },
    { label: t('bank_account_usd_detail_bank_name'), value: account.name },
    { label: t('bank_account_usd_details_aba'), value: account.routing },
    { label: t('bank_account_usd_detail_account_type'), value: type },
    { label: t('bank_account_usd_details_number'), value: account.number },
    { label: t('bank_account_usd_details_address'), value: account.address },
  ];
}

const ACCOUNT_TYPE = 3;

/** The same to be sent on; the bank abroad reads the account's type as it calls it. */
export const createMesageCopy = (details: BankAccountUsdDetails | undefined, t: Translate): string =>
  loadDetailsView(details, t)
    .map(({ label, value }, index) =>
      index === ACCOUNT_TYPE ? `${label}: ${accountOf(details)?.accountType}` : `${label}: ${value}`,
    )
    .join('\n');

type Limits = Pick<BankAccountUsdInfo['limits'], 'monthlyLimits' | 'remainingLimits'>;

export const isMonthlyLimitsExceeded = ({ monthlyLimits, remainingLimits }: Limits): boolean =>
  monthlyLimits - remainingLimits < 0;
