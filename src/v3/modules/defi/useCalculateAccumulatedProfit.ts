import { toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { accrueProfits } from '@/money/yields/defiModel';
import { investmentsSelector } from '@/money/yields/useDefi';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector, ratesDataSelector, referenceCurrencySelector } from '@/store/selectors';
import { type DefiProfitMap, getProfitBalanceSuccess } from '@/store/slices/defi';
import { useAppDispatch } from '@/store/useAppDispatch';

/**
 * Calculates what all investments have earned, in the local and in the reference currency. The calculation
 * restarts whenever the dashboard is mounted. A refresh continues from the yields that are already shown.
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

  return {
    money: localCurrency,
    reference: referenceCurrency,
    total: hasPrices ? total : undefined,
    totalInReference:
      hasPrices && referencePrice ? toDecimal(total).dividedBy(referencePrice).toString() : undefined,
  };
}
