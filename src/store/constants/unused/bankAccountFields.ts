import { countryCodes } from '@/lib/core/countries';
import {
  composeValidators,
  validateBankAccountNumber,
  validateBranchNumber,
  validateCBU,
} from '@/lib/core/formValidators';
import type { Translate } from '@/lib/core/host';

export const bankAccountFields = {
  /** Branch number in Brazil. */
  AGENCIA: 'agencia',
  BANK_ACCOUNT_NUMBER: 'bank_account_number',
  BANK_ACCOUNT_TYPE: 'bank_account_type',
  BANK_NAME: 'bank_name',
  /** Account number in Argentina. */
  CBU: 'cbu',
  BANK_ACCOUNT_STATUS_PENDING: 'PEN',
  BANK_ACCOUNT_STATUS_VALIDATED: 'VAD',
} as const;

type BankAccountValues = { cbu?: string; agencia?: string; bank_account_number?: string };
type BankAccountErrors = Partial<Record<keyof BankAccountValues, string[]>>;

/**
 * Returns the errors of each field that the country requires. An empty list means that there are none. The form
 * for a bank account is in `bankAccountModel.ts`.
 */
export function BANK_ACCOUNT_VALIDATORS_BY_COUNTRY(
  { cbu = ' ', agencia = ' ', bank_account_number = ' ' }: BankAccountValues,
  t: Translate,
  country: string,
): BankAccountErrors | undefined {
  const accountNumber = (of: 'BR' | 'MX') =>
    composeValidators([validateBankAccountNumber(of, bank_account_number, t('required_input_error'))]);

  switch (country) {
    case countryCodes.ARGENTINA:
      return { cbu: composeValidators([validateCBU(cbu, t('cbu_error'))]) };
    case countryCodes.BRAZIL:
      return {
        agencia: composeValidators([validateBranchNumber(agencia, t('required_input_error'))]),
        bank_account_number: accountNumber('BR'),
      };
    case countryCodes.MEXICO:
      return { bank_account_number: accountNumber('MX') };
    default:
      return undefined;
  }
}
