import { TextView, type TextViewProps } from '@zelto/norvela';
import { useEffect, useRef, useState } from 'react';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { useMoneyFormat } from '@/money/useMoneyFormat';

const TICK_MS = 50;
const TICKS = 40;

/** The number of coins that the customer has earned. It counts up to the total. */
export function ZltCounter({ zltTotal, ...textProps }: { zltTotal: number } & Partial<TextViewProps>) {
  const { amount: formatAmount } = useMoneyFormat();
  const [displayedAmount, setDisplayedAmount] = useState(0);
  const currentAmount = useRef(0);

  useEffect(() => {
    if (!zltTotal) return;
    const step = Math.round((zltTotal - currentAmount.current) / TICKS) || 1;
    const timer = setInterval(() => {
      const nextAmount = currentAmount.current + step;
      currentAmount.current = nextAmount < zltTotal ? nextAmount : zltTotal;
      setDisplayedAmount(currentAmount.current);
      if (currentAmount.current === zltTotal) clearInterval(timer);
    }, TICK_MS);
    return () => clearInterval(timer);
  }, [zltTotal]);

  return (
    <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" {...textProps}>
      {formatAmount({ amount: displayedAmount, currency: SpecialCoins.ZLT })}
    </TextView>
  );
}
