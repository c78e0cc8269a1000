import { useDispatch, useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { CardBalance } from '@/store/slices/card';
import type { AppDispatch } from '@/store/store';
import { getUserDashboard as readUserDashboard } from './cardRequests';
import { cardTypeOf, detailStatusOf, mainCardStateOf } from './cardStates';

export const cardDashboardSelector = ({ card }: RootState) => card.userDashboard.data;
export const cardBasicInfoSelector = ({ card }: RootState) => card.cardBasicInfo.data;
export const cardBalancesSelector = ({ card }: RootState) => card.readBalances.data;
/** What has been read may be nothing. */
export const areCardBalancesKnownSelector = ({ card: { readBalances } }: RootState): boolean =>
  readBalances.fetched || readBalances.data.length > 0;

/** Whether the customer's card, or the lack of one, is known: the slice begins with an empty one. */
export const isCardKnownSelector = (state: RootState): boolean => {
  const { main_card } = cardDashboardSelector(state);
  return main_card === null || main_card?.id !== undefined;
};

/** What the customer can do with the main card. */
export function useCardState() {
  const dashboard = useSelector(cardDashboardSelector);
  const mainCardState = mainCardStateOf(dashboard, useSelector(cardBasicInfoSelector));
  const isBlocked = mainCardState === 'BLOCKED' || mainCardState === 'PROVIDER_BLOCKED';
  return {
    mainCardState,
    mainCardType: cardTypeOf(dashboard.main_card?.type),
    isBlocked,
    isPausedOrBlocked: isBlocked || mainCardState === 'PAUSED',
  };
}

/** What a picture of the main card shows. */
export function useCardBasicInfo() {
  const cardBasicInfo = useSelector(cardBasicInfoSelector);
  const { main_card } = useSelector(cardDashboardSelector);
  return { cardBasicInfo, mainCardStatus: detailStatusOf(main_card, cardBasicInfo) };
}

export function useCardDashboard() {
  const dispatch = useDispatch<AppDispatch>();
  const userDashboard = useSelector(cardDashboardSelector);
  const getUserDashboard = async () => {
    const { ended, payload } = await dispatch(readUserDashboard());
    return { success: ended === 'done', data: payload };
  };
  return { userDashboard, getUserDashboard };
}

/** A credit that only the card can spend, and that earns nothing back. */
export const CARD_CREDIT = 'ZVXP';

/** Stands for the balance that the card should pay with, where there is none. */
export const DefaultFormattedBalance: CardBalance = {
  currency: '',
  amount: '',
  amount_in_local_currency: 0,
  is_active: false,
  cashback_percentage: 0,
};

export function useBalancesController() {
  const balances = useSelector(cardBalancesSelector);
  const areBalancesKnown = useSelector(areCardBalancesKnownSelector);
  const currency = useSelector(cardDashboardSelector).main_card?.currency_code ?? '';
  const selected = balances.find((balance) => balance.currency === currency);
  return {
    balances,
    currency,
    areBalancesKnown,
    /** Nothing while the balances aren't known. */
    selectedCurrencyBalance: areBalancesKnown
      ? (selected ?? { ...DefaultFormattedBalance, currency })
      : undefined,
    localCurrency: useSelector(accountCurrencySelector),
  };
}
