import type { BankAccountUsdDetails, BankAccountUsdInfo } from '@/store/slices/bankAccount';

type Translate = (key: string) => string;

export interface DetailRow {
  label: string;
  value: string;
}

const accountOf = (details?: BankAccountUsdDetails) => details?.payroll?.account;

/** Returns the bank details that a sender abroad needs for a transfer to this account. */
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

/** Returns the bank details as text. The account type is for the bank abroad, so it isn't translated. */
export const createMesageCopy = (details: BankAccountUsdDetails | undefined, t: Translate): string =>
  loadDetailsView(details, t)
    .map(({ label, value }, index) =>
      index === ACCOUNT_TYPE ? `${label}: ${accountOf(details)?.accountType}` : `${label}: ${value}`,
    )
    .join('\n');

type Limits = Pick<BankAccountUsdInfo['limits'], 'monthlyLimits' | 'remainingLimits'>;

export const isMonthlyLimitsExceeded = ({ monthlyLimits, remainingLimits }: Limits): boolean =>
  monthlyLimits - remainingLimits < 0;
