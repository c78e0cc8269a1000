import type { BankAccountUsdDetails, BankAccountUsdInfo } from '@/store/slices/bankAccount';

type Translate = (key: string) => string;

export interface DetailRow {
  label: string;
  value: string;
}

type UsdAccount = BankAccountUsdDetails['payroll']['account'];

const createDetailRows = (account: UsdAccount, accountType: string, t: Translate): DetailRow[] => [
  { label: t('bank_account_usd_details_holder'), value: account.owner },
  { label: t('bank_account_usd_detail_bank_name'), value: account.name },
  { label: t('bank_account_usd_details_aba'), value: account.routing },
  { label: t('bank_account_usd_detail_account_type'), value: accountType },
  { label: t('bank_account_usd_details_number'), value: account.number },
  { label: t('bank_account_usd_details_address'), value: account.address },
];

/** Returns the bank details that a sender abroad needs for a transfer to this account. */
export function loadDetailsView(details: BankAccountUsdDetails | undefined, t: Translate): DetailRow[] {
  const account = details?.payroll?.account;
  if (!account) return [];
  const accountType = account.accountType && t(`bank_account_usd_${account.accountType}`);
  return createDetailRows(account, accountType, t);
}

/** Returns the bank details as text. The account type is for the bank abroad, so it isn't translated. */
export function createMesageCopy(details: BankAccountUsdDetails | undefined, t: Translate): string {
  const account = details?.payroll?.account;
  if (!account) return '';
  return createDetailRows(account, account.accountType, t)
    .map(({ label, value }) => `${label}: ${value}`)
    .join('\n');
}

type Limits = Pick<BankAccountUsdInfo['limits'], 'monthlyLimits' | 'remainingLimits'>;

export const isMonthlyLimitsExceeded = ({ monthlyLimits, remainingLimits }: Limits): boolean =>
  monthlyLimits - remainingLimits < 0;
