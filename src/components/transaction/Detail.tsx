import type { TextViewProps } from '@zelto/norvela';
import { formatNumber, writeAmount } from '@/lib/core/numberFormats';
import { CalculatorRow } from './CalculatorRow';

interface DetailFigure {
  value: string | number;
  /** Follows crypto figures. */
  ticker?: string;
  detailCrypto?: boolean;
  /** Taken off: written with a minus sign. */
  isNegative?: boolean;
  /** Without a ticker the value of a term deposit is a text of its own, such as a date. */
  isTermDeposit?: boolean;
}

interface DetailProps extends DetailFigure {
  text: string;
  textStyle?: TextViewProps['style'];
  valueStyle?: TextViewProps['style'];
}

export function detailValue({
  value,
  ticker,
  detailCrypto,
  isNegative,
  isTermDeposit,
}: DetailFigure): string {
  const inCrypto = () => writeAmount(value, ticker);
  if (isTermDeposit) return ticker ? inCrypto() : String(value);
  return `${isNegative ? '- ' : ''}${detailCrypto ? inCrypto() : formatNumber(value, 'fiatFormat')}`;
}

/** One row of a transaction: what it is, and how much. */
export function Detail({ text, textStyle, valueStyle, ...figure }: DetailProps) {
  return <CalculatorRow {...{ text, textStyle, valueStyle }} value={detailValue(figure)} />;
}
