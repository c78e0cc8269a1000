import { OneLine } from '@/components/OneLine';
import type { TypedAmount } from '@/lib/core/amountMask';
import { useNumberStyle } from '@/lib/core/useNumberStyle';
import { formatWithDecimals } from '@/money/market/formats';

interface MarketWritingProps {
  typed: TypedAmount;
  decimalPlaces: number;
}

/**
 * Repeats a typed amount with all its decimals, for customers whose country uses another decimal mark than
 * the market. "69.000" alone doesn't tell them whether the point separates thousands or decimals.
 */
export function MarketWriting({ typed: { amount, shown }, decimalPlaces }: MarketWritingProps) {
  const { decimalSeparator } = useNumberStyle();
  const whole = formatWithDecimals(amount, decimalPlaces);
  if (!amount || decimalSeparator === ',' || shown === whole) return null;
  const written = `= ${whole}`;
  return (
    <OneLine fontSize="BodyS" textColor="neutralLight" textAlign="Left">
      {written}
    </OneLine>
  );
}
