import type { TextViewProps } from '@zelto/norvela';
import { formatAmountWithCode, formatNumber } from '@/lib/core/numberFormats';
import { CalculatorRow } from '../transaction/CalculatorRow';

interface DetailValueProps {
  value: string | number;
  /** Currency code, shown only with amounts in crypto-currency. */
  ticker?: string;
  detailCrypto?: boolean;
  /** Marks a deducted amount with a minus sign. */
  isNegative?: boolean;
  /** The value belongs to a term deposit. Without a ticker it is shown unchanged, since it may be a date. */
  isTermDeposit?: boolean;
}

interface DetailProps extends DetailValueProps {
  text: string;
  textStyle?: TextViewProps['style'];
  valueStyle?: TextViewProps['style'];
}

export function formatDetailValue({
  value,
  ticker,
  detailCrypto,
  isNegative,
  isTermDeposit,
}: DetailValueProps): string {
  const formatCrypto = () => formatAmountWithCode(value, ticker);
  if (isTermDeposit) return ticker ? formatCrypto() : String(value);

  const amount = detailCrypto ? formatCrypto() : formatNumber(value, 'fiatFormat');
  return isNegative ? `- ${amount}` : amount;
}

/** Row of a transaction's details, with a label and a formatted value. Part of `TransactionDetail`. */
export function Detail({ text, textStyle, valueStyle, ...valueProps }: DetailProps) {
  return (
    <CalculatorRow
      text={text}
      value={formatDetailValue(valueProps)}
      textStyle={textStyle}
      valueStyle={valueStyle}
    />
  );
}
