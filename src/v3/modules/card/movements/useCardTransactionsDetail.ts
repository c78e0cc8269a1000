import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { cardBalancesSelector } from '@/money/card/cardData';
import { cardConstants } from '@/store/constants/cardConstants';
import { currenciesSelector } from '@/store/selectors';
import { type CardMovement, isCashback, keyOf } from './movement';
import { type MovementDetail, movementDetail } from './movementDetail';
import { useCardTransactions } from './useCardTransactions';

export interface DescribedMovement {
  items: MovementDetail & { currencyName?: string };
  movements: CardMovement;
}

/** All about a loaded movement, whichever list has loaded it. */
export function useCardTransactionsDetail(id: CardMovement['id']): DescribedMovement | undefined {
  const { t } = useTranslation();
  const balances = useSelector(cardBalancesSelector);
  const currencies = useSelector(currenciesSelector);
  const cashback = useCardTransactions({
    queryKey: cardConstants.GET_CASHBACK_TRANSACTIONS_CARD,
    enabled: false,
  });
  const { data, isSuccess, refetch } = useCardTransactions({ enabled: false });
  const movements = [...cashback.data.pages, ...data.pages];
  // A row tells which one it is, a link has nothing but the id.
  const movement = movements.findLast((candidate) => [keyOf(candidate), `${candidate.id}`].includes(`${id}`));

  // A push can tell of a payment that is newer than the list.
  const lookAgain = useEffectEvent(() => {
    if (isSuccess && !movement) refetch();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each payment
  useEffect(() => lookAgain(), [id]);
  if (!movement) return undefined;

  // Cashback comes in a currency of its own; how much of it there is depends on what the purchase was paid with.
  const purchase = movements.find(
    (other) => !isCashback(other) && other.cashback_id && other.cashback_id === movement.cashback_id,
  );
  const items = movementDetail(movement, {
    t,
    cashbackOf: (ticker) => {
      const paidWith = purchase?.selected_currency ?? ticker;
      return balances.find(({ currency }) => currency === paidWith)?.cashback_percentage;
    },
  });
  if (!items) return undefined;
  const currencyName = currencies?.find(({ ticker }) => ticker === items.currency)?.name;
  return { items: { ...items, currencyName }, movements: movement };
}
