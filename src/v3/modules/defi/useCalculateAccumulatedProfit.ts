import { Decimal, toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { accrueProfits, removeFirstWord, worthOfAll, yieldPerSecond } from '@/money/yields/defiModel';
import { investmentsSelector } from '@/money/yields/useDefi';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector, ratesDataSelector, referenceCurrencySelector } from '@/store/selectors';
import { type DefiProfitMap, getProfitBalanceSuccess } from '@/store/slices/defi';

/**
 * Calculates what all investments have earned, in the local and in the reference currency, and what they earn
 * per second. The calculation restarts whenever the dashboard is mounted. A refresh continues from the yields
 * that are already shown.
 */
export function useCalculateAccumulatedProfit() {
  const dispatch = useDispatch();
  usePricesLoad();
  const investments = useSelector(investmentsSelector);
  const rates = useSelector(ratesDataSelector);
  const money = useSelector(accountCurrencySelector) ?? '';
  const reference = useSelector(referenceCurrencySelector) ?? money;
  const referencePrice = useRate(reference, money)?.buy_rate;
  const total = useSelector(({ defi }: RootState) => defi.dashboard.profit.data.total);
  const profits = useRef<DefiProfitMap>({ total: 0 });

  const arePricesKnown = Boolean(rates?.length);
  const priceOf = (coin: string) => rates?.find(({ ticker }) => ticker === `${coin}_${money}`)?.buy_rate;
  const accrue = useEffectEvent((list: typeof investments) => {
    profits.current = accrueProfits(profits.current, list, priceOf);
    dispatch(getProfitBalanceSuccess(profits.current));
  });
  useEffect(() => {
    if (arePricesKnown) accrue(investments);
  }, [investments, arePricesKnown]);

  const perSecond = worthOfAll(
    investments.map((investment) => ({
      coin: removeFirstWord(investment.currency),
      amount: yieldPerSecond(investment),
    })),
    priceOf,
  );
  const inReference = (amount: Decimal | number) =>
    referencePrice ? toDecimal(amount).dividedBy(referencePrice) : undefined;
  return {
    money,
    reference,
    total: arePricesKnown ? total : undefined,
    totalInReference: arePricesKnown ? inReference(total) : undefined,
    perSecond: inReference(perSecond) ?? new Decimal(0),
  };
}
