import { getCuitFormatted } from '@/lib/core/identityNumbers';
import { cleanName } from '@/lib/core/strings';
import type { AccountRecord } from '@/store/slices/account';
import type { Transaction } from '@/store/slices/transactions';
import { canHaveVoucher } from './transactionModel';

export interface VoucherLine {
  label: string;
  value: string;
  /** Whether label and value stand on one line. */
  inline: boolean;
}

interface VoucherSection {
  data: VoucherLine[];
}

const UNKNOWN = '-';

const capitalizeWords = (text: string): string =>
  text
    .split(' ')
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join(' ');

type Owner = Pick<AccountRecord, 'first_name' | 'last_name'>;

/** Returns the receipt of a bank transfer out of the customer's own account; empty for other transactions. */
export function getVoucherSections(
  transaction: Transaction,
  owner: Owner | null | undefined,
  t: (key: string) => string,
): VoucherSection[] {
  if (!canHaveVoucher(transaction)) return [];
  const { id, extra_data } = transaction;
  const { counterparty_full_name, counterparty_cuit, counterparty_cbu, coelsa_txn_id } = extra_data ?? {};
  const createLine = (
    key: string,
    value: string | null | undefined,
    { inline = true } = {},
  ): VoucherLine => ({
    label: t(`transaction_voucher_row_label_${key}`),
    value: value || UNKNOWN,
    inline,
  });
  const senderName = `${owner?.first_name ?? ''} ${owner?.last_name ?? ''}`.trim();
  return [
    { data: [createLine('from', capitalizeWords(senderName))] },
    {
      data: [
        createLine('to', capitalizeWords(cleanName(counterparty_full_name))),
        createLine('cuit_cuil', getCuitFormatted(counterparty_cuit ?? '')),
        createLine('cbu', counterparty_cbu),
      ],
    },
    {
      data: [
        createLine('coelsa_id', coelsa_txn_id, { inline: false }),
        createLine('transaction_id', id, { inline: false }),
      ],
    },
  ];
}
