import { Decimal, toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import {
  accrueProfits,
  calculateTotalWorth,
  getYieldPerSecond,
  removeFirstWord,
} from '@/money/yields/defiModel';
import { investmentsSelector } from '@/money/yields/useDefi';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector, ratesDataSelector, referenceCurrencySelector } from '@/store/selectors';
import { type DefiProfitMap, getProfitBalanceSuccess } from '@/store/slices/defi';
import { useAppDispatch } from '@/store/useAppDispatch';

/**
 * Calculates what all investments have earned, in the local and in the reference currency, and what they earn
 * per second. The calculation restarts whenever the dashboard is mounted. A refresh continues from the yields
 * that are already shown.
 */
export function useCalculateAccumulatedProfit() {
  const dispatch = useAppDispatch();
  usePricesLoad();
  const investments = useSelector(investmentsSelector);
  const rates = useSelector(ratesDataSelector);
  const localCurrency = useSelector(accountCurrencySelector) ?? '';
  const referenceCurrency = useSelector(referenceCurrencySelector) ?? localCurrency;
  const referencePrice = useRate(referenceCurrency, localCurrency)?.buy_rate;
  const total = useSelector(({ defi }: RootState) => defi.dashboard.profit.data.total);
  const profits = useRef<DefiProfitMap>({ total: 0 });

  const hasPrices = Boolean(rates?.length);
  const getPrice = (coin: string) =>
    rates?.find(({ ticker }) => ticker === `${coin}_${localCurrency}`)?.buy_rate;
  const updateProfits = useEffectEvent((currentInvestments: typeof investments) => {
    profits.current = accrueProfits(profits.current, currentInvestments, getPrice);
    dispatch(getProfitBalanceSuccess(profits.current));
  });
  useEffect(() => {
    if (hasPrices) updateProfits(investments);
  }, [investments, hasPrices]);

  const yields = investments.map((investment) => ({
    coin: removeFirstWord(investment.currency),
    amount: getYieldPerSecond(investment),
  }));
  const perSecond = calculateTotalWorth(yields, getPrice);
  const convertToReference = (amount: Decimal | number) =>
    referencePrice ? toDecimal(amount).dividedBy(referencePrice) : undefined;

  return {
    money: localCurrency,
    reference: referenceCurrency,
    total: hasPrices ? total : undefined,
    totalInReference: hasPrices ? convertToReference(total) : undefined,
    /** In the reference currency. */
    perSecond: convertToReference(perSecond) ?? new Decimal(0),
  };
}
