import { useIsFocused } from '@react-navigation/native';
import { Decimal, formatDecimal, toDecimal } from '@zelto/core-library';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { SingleLineText } from '@/components/SingleLineText';
import { getPrecision } from '@/lib/core/amountMask';
import { isFiatTicker, withCurrencyCode } from '@/lib/core/numberFormats';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { doubleAsterisk, UNKNOWN } from '@/money/amounts';
import { balanceVisibleSelector } from '@/store/selectors';
import { useChangeColors } from '@/styles/useChangeColors';

interface LiveYieldProps {
  /** The yield at the time of the first render; undefined until it is known. */
  amount: number | string | Decimal | undefined;
  perSecond: Decimal;
  currency: string;
}

const DIGITS = { fewest: 8, most: 13 };

/** Returns the number of decimals. Coins get as many as it takes to see a small yield grow. */
function digitsFor(perSecond: Decimal, currency: string): number {
  if (isFiatTicker(currency)) return getPrecision(currency);
  return perSecond.gt(0) ? Math.min(DIGITS.most, Math.max(DIGITS.fewest, -perSecond.e)) : DIGITS.fewest;
}

/**
 * Text with a yield that grows every second. Only this text re-renders, and only while its screen is in front
 * and amounts aren't hidden.
 */
export function LiveYield({ amount, perSecond, currency }: LiveYieldProps) {
  const changeColors = useChangeColors();
  const { decimalSeparator, thousandSeparator } = useNumberFormat();
  const isVisible = useSelector(balanceVisibleSelector);
  const seconds = useSecondsPassed(isVisible && amount !== undefined && perSecond.gt(0));
  const formatYield = (value: Decimal) =>
    withCurrencyCode(
      formatDecimal(
        value.toFixed(digitsFor(perSecond, currency), Decimal.ROUND_DOWN),
        decimalSeparator,
        thousandSeparator,
      ),
      currency,
    );
  const text = amount === undefined ? UNKNOWN : formatYield(toDecimal(amount).plus(perSecond.times(seconds)));
  return (
    <SingleLineText fontSize="HeadelineM" fontType="Bold" textColor={changeColors.gain} textAlign="Left">
      {isVisible ? text : doubleAsterisk(text)}
    </SingleLineText>
  );
}

function useSecondsPassed(isRunning: boolean): number {
  const isFocused = useIsFocused();
  const [start] = useState(Date.now);
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (!isRunning || !isFocused) return undefined;
    const timer = setInterval(() => setSeconds(Math.floor((Date.now() - start) / 1000)), 1000);
    return () => clearInterval(timer);
  }, [isRunning, isFocused, start]);
  return seconds;
}
