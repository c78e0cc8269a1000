import { OneLine } from '@/components/OneLine';
import { useNumberStyle } from '@/lib/core/useNumberStyle';
import { formatWithDecimals } from '@/money/market/formats';

interface MarketWritingProps {
  /** Plain digits. */
  amount: string;
  decimalPlaces: number;
}

/**
 * A typed amount once more as the market writes it, for customers whose country writes otherwise: both ways stand on
 * one screen.
 */
export function MarketWriting({ amount, decimalPlaces }: MarketWritingProps) {
  const { decimalSeparator } = useNumberStyle();
  if (!amount || decimalSeparator === ',') return null;
  const written = `= ${formatWithDecimals(amount, decimalPlaces)}`;
  return (
    <OneLine fontSize="BodyS" textColor="neutralLight" textAlign="Left">
      {written}
    </OneLine>
  );
}
