import type { DefiOperation } from '@/store/slices/defi';

export const DEFI_TYPES_TRX = {
  DEPOSIT: 'DEP',
  INCREASE: 'INC',
  WITHDRAW: 'WIT',
  DECREMENT: 'DEC',
  PROFIT: 'PRO',
} as const;

export const defiMappedTransactions: Readonly<Record<string, { labelKey: string } | undefined>> = {
  [DEFI_TYPES_TRX.DEPOSIT]: { labelKey: 'defi_movements_list_transaction_type_send' },
  [DEFI_TYPES_TRX.INCREASE]: { labelKey: 'defi_movements_list_transaction_type_increment' },
  [DEFI_TYPES_TRX.WITHDRAW]: { labelKey: 'defi_movements_list_transaction_type_withdraw' },
  [DEFI_TYPES_TRX.DECREMENT]: { labelKey: 'defi_movements_list_transaction_type_decrement' },
  [DEFI_TYPES_TRX.PROFIT]: { labelKey: 'defi_movements_list_transaction_type_profit' },
};

/** Turns "2023-03-07 18:05:09 UTC" into "7/3/2023". The day isn't converted to the device's time zone. */
export const defiTransformDateForTransactions = (date: string): string =>
  date.slice(0, 10).split('-').map(Number).reverse().join('/');

export const isDeposit = ({ type }: DefiOperation): boolean =>
  type === DEFI_TYPES_TRX.DEPOSIT || type === DEFI_TYPES_TRX.INCREASE;
