import { SingleLineText } from '@/components/SingleLineText';
import type { AmountFieldValue } from '@/lib/core/amountField';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { formatWithDecimals } from '@/money/market/formats';

interface MarketFormatHintProps {
  amountField: AmountFieldValue;
  decimalPlaces: number;
}

/**
 * Repeats a typed amount with all its decimals, for customers whose country uses another decimal mark than
 * the market. "69.000" alone doesn't tell them whether the point separates thousands or decimals.
 */
export function MarketFormatHint({ amountField: { amount, shown }, decimalPlaces }: MarketFormatHintProps) {
  const { decimalSeparator } = useNumberFormat();
  const formattedAmount = formatWithDecimals(amount, decimalPlaces);
  const isUnambiguous = decimalSeparator === ',' || shown === formattedAmount;
  if (!amount || isUnambiguous) return null;
  const hint = `= ${formattedAmount}`;
  return (
    <SingleLineText fontSize="BodyS" textColor="neutralLight" textAlign="Left">
      {hint}
    </SingleLineText>
  );
}
