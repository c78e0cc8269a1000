import { useIsFocused } from '@react-navigation/native';
import { Decimal, formatDecimal, toDecimal } from '@zelto/core-library';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { SingleLineText } from '@/components/SingleLineText';
import { getPrecision } from '@/lib/core/amountField';
import { isFiatTicker, withCurrencyCode } from '@/lib/core/numberFormats';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { doubleAsterisk, UNKNOWN } from '@/money/amounts';
import { balanceVisibleSelector } from '@/store/selectors';
import { useChangeColors } from '@/styles/useChangeColors';

/** Decimals of a yield in coins. */
const MIN_DECIMALS = 8;
const MAX_DECIMALS = 13;

interface LiveYieldProps {
  /** The yield at the time of the first render; undefined while it is loading. */
  amount: number | string | Decimal | undefined;
  perSecond: Decimal;
  currency: string;
}

/** Returns the number of decimals. Coins get as many as it takes to see a small yield grow. */
function getYieldDecimals(perSecond: Decimal, currency: string): number {
  if (isFiatTicker(currency)) return getPrecision(currency);
  if (!perSecond.gt(0)) return MIN_DECIMALS;
  const firstNonZeroDecimal = -perSecond.e;
  return Math.min(MAX_DECIMALS, Math.max(MIN_DECIMALS, firstNonZeroDecimal));
}

/**
 * Text with a yield that grows every second. Only this text re-renders, and only while its screen is in front
 * and amounts aren't hidden.
 */
export function LiveYield({ amount, perSecond, currency }: LiveYieldProps) {
  const changeColors = useChangeColors();
  const { decimalSeparator, thousandSeparator } = useNumberFormat();
  const isVisible = useSelector(balanceVisibleSelector);
  const isGrowing = isVisible && amount !== undefined && perSecond.gt(0);
  const elapsedSeconds = useElapsedSeconds(isGrowing);

  const formatYield = (value: Decimal) => {
    const digits = value.toFixed(getYieldDecimals(perSecond, currency), Decimal.ROUND_DOWN);
    return withCurrencyCode(formatDecimal(digits, decimalSeparator, thousandSeparator), currency);
  };
  const text =
    amount === undefined ? UNKNOWN : formatYield(toDecimal(amount).plus(perSecond.times(elapsedSeconds)));

  return (
    <SingleLineText fontSize="HeadelineM" fontType="Bold" textColor={changeColors.gain} textAlign="Left">
      {isVisible ? text : doubleAsterisk(text)}
    </SingleLineText>
  );
}

/** Returns the seconds since the first render. They are updated only while the text can be seen growing. */
function useElapsedSeconds(isGrowing: boolean): number {
  const isFocused = useIsFocused();
  const [startedAt] = useState(Date.now);
  const [elapsedSeconds, setElapsedSeconds] = useState(0);
  useEffect(() => {
    if (!isGrowing || !isFocused) return undefined;
    const update = () => setElapsedSeconds(Math.floor((Date.now() - startedAt) / 1000));
    const timer = setInterval(update, 1000);
    return () => clearInterval(timer);
  }, [isGrowing, isFocused, startedAt]);
  return elapsedSeconds;
}
