import { TextView, type TextViewProps } from '@zelto/norvela';
import { useEffect, useRef, useState } from 'react';
import { SpecialCoins } from '@/app/shared/currencyKinds';
import { useMoneyFormat } from '@/money/useMoneyFormat';

const TICK_MS = 50;
const TICKS = 40;

/** The coins that the customer has earned. The number counts up to the total. */
export function ZltCounter({ zltTotal, ...look }: { zltTotal: number } & Partial<TextViewProps>) {
  const { amount } = useMoneyFormat();
  const [shown, setShown] = useState(0);
  const counted = useRef(0);

  useEffect(() => {
    if (!zltTotal) return;
    const step = Math.round((zltTotal - counted.current) / TICKS) || 1;
    const timer = setInterval(() => {
      const next = counted.current + step;
      counted.current = next < zltTotal ? next : zltTotal;
      setShown(counted.current);
      if (counted.current === zltTotal) clearInterval(timer);
    }, TICK_MS);
    return () => clearInterval(timer);
  }, [zltTotal]);

  return (
    <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" {...look}>
      {amount({ amount: shown, currency: SpecialCoins.ZLT })}
    </TextView>
  );
}
