import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { cardBalancesSelector } from '@/money/card/cardData';
import { cardConstants } from '@/store/constants/cardConstants';
import { currenciesSelector } from '@/store/selectors';
import { type CardMovement, getCardMovementKey, isCashback } from './movement';
import { getMovementDetail, type MovementDetail } from './movementDetail';
import { useCardTransactions } from './useCardTransactions';

export interface DescribedMovement {
  items: MovementDetail & { currencyName?: string };
  movements: CardMovement;
}

/**
 * Returns the details of a transaction that one of the lists has loaded. `id` is the result of
 * `getCardMovementKey` if the customer has pressed a row, and the plain id if a link was opened.
 */
export function useCardTransactionsDetail(id: CardMovement['id']): DescribedMovement | undefined {
  const { t } = useTranslation();
  const balances = useSelector(cardBalancesSelector);
  const describe = useFormatter(getMovementDetail);
  const currencies = useSelector(currenciesSelector);
  const cashback = useCardTransactions({
    queryKey: cardConstants.GET_CASHBACK_TRANSACTIONS_CARD,
    enabled: false,
  });
  const { data, isSuccess, refetch } = useCardTransactions({ enabled: false });
  const movements = [...cashback.data.pages, ...data.pages];
  const movement = movements.findLast((candidate) => {
    const candidateIds = [getCardMovementKey(candidate), `${candidate.id}`];
    return candidateIds.includes(`${id}`);
  });

  // A push notification can open a payment that is newer than the loaded list.
  const refetchIfMissing = useEffectEvent(() => {
    if (isSuccess && !movement) refetch();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each payment
  useEffect(() => refetchIfMissing(), [id]);
  if (!movement) return undefined;

  // The percentage of cashback depends on the currency of the purchase, not on that of the cashback.
  const purchase = movements.find(
    (candidate) =>
      !isCashback(candidate) && candidate.cashback_id && candidate.cashback_id === movement.cashback_id,
  );
  const items = describe(movement, {
    t,
    getCashbackPercentage: (ticker) => {
      const purchaseCurrency = purchase?.selected_currency ?? ticker;
      return balances.find(({ currency }) => currency === purchaseCurrency)?.cashback_percentage;
    },
  });
  if (!items) return undefined;

  const currencyName = currencies?.find(({ ticker }) => ticker === items.currency)?.name;
  return { items: { ...items, currencyName }, movements: movement };
}
