import type { TradeCosts } from '@zelto/core-library';
import { useTranslation } from 'react-i18next';
import { getFeeState } from './fees';
import { useMoneyFormat } from './useMoneyFormat';

interface FeeTexts {
  /** Translation key of the fee's name in a calculation. */
  labelKey: string;
  /** Whether only the confirmation names the percentage, after a colon. */
  isTrade?: boolean;
  /** Translation key of the text that replaces a fee of 0 below the field for an amount. */
  freeTextKey?: string;
  /** The text before the fee in a calculation. */
  sign?: string;
}

/** The texts for the fee of each action. */
const FEE_TEXTS = {
  BUY: { labelKey: 'zelto_fee', isTrade: true },
  SELL: { labelKey: 'zelto_fee', isTrade: true },
  /** A purchase that has been ordered and is paid outside the application. */
  DIRECT_BUY: { labelKey: 'cash_out_global_ commission_zelto' },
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
  /** Undefined if the fee is unknown. */
  fee: string | number | undefined;
  currency: string;
  /** What the fee is worth in another currency, already formatted. */
  worth?: string;
}

/** Returns functions that format the fee of an action for the screens on which the customer agrees to it. */
export function useFeeFormat(action: FeeAction) {
  const { t } = useTranslation();
  const { fiat, format, feeRate } = useMoneyFormat();
  const { labelKey, isTrade, freeTextKey, sign = '' }: FeeTexts = FEE_TEXTS[action];
  const label = isTrade ? `${t(labelKey)}:` : t(labelKey);
  const getRow = ({ percentage, fee, currency, worth }: Fee, formatAmount = format) => ({
    text: percentage === undefined ? t(labelKey) : `${label} ${feeRate(percentage)}`,
    value: `${sign}${formatAmount({ value: fee, currency })}`,
    value2: worth,
  });
  return {
    /** For a list of gateways: "Fee 4,5 %". */
    formatFeeRate: (percentage: Percentage) => `${t('fee')} ${feeRate(percentage)}`,
    /** Below the field for an amount: "Zelto Fee: 4,5 %: $ 12,30", "Zelto Fee: $ 12,30" or "No fees". */
    formatFeeLine: ({ percentage, fee, currency }: Fee) => {
      const rate = isTrade ? '' : `${feeRate(percentage)}: `;
      const line = `${t('zelto_fee')}: ${rate}${fiat({ value: fee, currency })}`;
      const texts = { charged: line, none: freeTextKey ? t(freeTextKey) : line, unknown: line };
      return texts[getFeeState(percentage)];
    },
    /** For a `CalculatorRow`. */
    getFeeRow: (fee: Fee) => getRow(fee),
    /**
     * For the confirmation of a purchase or a sale: a row for each of its costs. Pass `fiat` as `formatAmount`
     * if the other amounts there have a symbol.
     */
    getCostRows: (costs: TradeCosts<Fee>, formatAmount = format) =>
      Object.values({ fee: getRow(costs.fee, formatAmount) } satisfies TradeCosts<object>),
  };
}
