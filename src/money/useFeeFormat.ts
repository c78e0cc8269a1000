import { useTranslation } from 'react-i18next';
import { useMoneyFormat } from './useMoneyFormat';

interface FeeTexts {
  /** The name of the fee in a calculation. */
  labelKey: string;
  /** Replaces a fee of 0 below the field for an amount. Without it, the 0 is written. */
  freeTextKey?: string;
  /** Written before the fee in a calculation. */
  sign?: string;
}

/** What the exchange takes a fee for. */
const FEE_TEXTS = {
  BUY: { labelKey: 'zelto_fee' },
  SELL: { labelKey: 'zelto_fee' },
  /** A sale that is paid out at once. */
  SELL_AND_WITHDRAW: {
    labelKey: 'cash_out_global_ commission_zelto',
    freeTextKey: 'no_fee',
    sign: '- ',
  },
  DEPOSIT: { labelKey: 'fee', freeTextKey: 'no_fee' },
  WITHDRAWAL: { labelKey: 'fee', freeTextKey: 'no_fee' },
  SEND: { labelKey: 'network_fee' },
} as const satisfies Record<string, FeeTexts>;

export type FeeAction = keyof typeof FEE_TEXTS;

type Percentage = string | number | undefined;

interface Fee {
  /** Left out if the fee doesn't depend on the amount. */
  percentage?: Percentage;
  /** Undefined if it is unknown. */
  fee: string | number | undefined;
  currency: string;
}

/** Returns functions that format the fee of an action for the screens on which the customer agrees to it. */
export function useFeeFormat(action: FeeAction) {
  const { t } = useTranslation();
  const { format, feeRate } = useMoneyFormat();
  const { labelKey, freeTextKey, sign = '' }: FeeTexts = FEE_TEXTS[action];
  return {
    /** For a list of gateways: "Fee 4,5 %". */
    formatFeeRate: (percentage: Percentage) => `${t('fee')} ${feeRate(percentage)}`,
    /** Below the field for an amount: "Zelto Fee 4,5 %: 12,30 ARS", or "No fees". */
    formatFeeLine: ({ percentage, fee, currency }: Fee) =>
      freeTextKey && Number(percentage) === 0
        ? t(freeTextKey)
        : `${t('zelto_fee')} ${feeRate(percentage)}: ${format({ value: fee, currency })}`,
    /** For a `CalculatorRow`. `worth` is what the fee is worth in another currency, already formatted. */
    getFeeRow: ({ percentage, fee, currency, worth }: Fee & { worth?: string }) => ({
      text: percentage === undefined ? t(labelKey) : `${t(labelKey)} ${feeRate(percentage)}`,
      value: `${sign}${format({ value: fee, currency })}`,
      value2: worth,
    }),
  };
}
