import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { CardBalance } from '@/store/slices/card';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getUserDashboard as readUserDashboard } from './cardRequests';
import { getDetailStatus, getMainCardState, parseCardType } from './cardStates';

export const cardDashboardSelector = ({ card }: RootState) => card.userDashboard.data;
export const cardBasicInfoSelector = ({ card }: RootState) => card.cardBasicInfo.data;
export const cardBalancesSelector = ({ card }: RootState) => card.readBalances.data;
/** Whether the card's balances have loaded. The list may be empty. */
export const areCardBalancesLoadedSelector = ({ card: { readBalances } }: RootState): boolean =>
  readBalances.fetched || readBalances.data.length > 0;

/** Whether the customer's card has loaded, or is known not to exist. Until then, `main_card` is `{}`. */
export const isCardLoadedSelector = (state: RootState): boolean => {
  const { main_card } = cardDashboardSelector(state);
  return main_card === null || main_card?.id !== undefined;
};

/** The type and the state of the main card, which decides what the customer can do with it. */
export function useCardState() {
  const dashboard = useSelector(cardDashboardSelector);
  const mainCardState = getMainCardState(dashboard, useSelector(cardBasicInfoSelector));
  const isBlocked = mainCardState === 'BLOCKED' || mainCardState === 'PROVIDER_BLOCKED';
  return {
    mainCardState,
    mainCardType: parseCardType(dashboard.main_card?.type),
    isBlocked,
    isPausedOrBlocked: isBlocked || mainCardState === 'PAUSED',
  };
}

/** The data that an image of the main card shows. */
export function useCardBasicInfo() {
  const cardBasicInfo = useSelector(cardBasicInfoSelector);
  const { main_card } = useSelector(cardDashboardSelector);
  return { cardBasicInfo, mainCardStatus: getDetailStatus(main_card, cardBasicInfo) };
}

export function useCardDashboard() {
  const dispatch = useAppDispatch();
  const userDashboard = useSelector(cardDashboardSelector);
  const getUserDashboard = async () => {
    const { status, payload } = await dispatch(readUserDashboard());
    return { success: status === 'done', data: payload };
  };
  return { userDashboard, getUserDashboard };
}

/** Ticker of a credit that only the card can spend and that earns no cashback. */
export const CARD_CREDIT = 'ZVXP';

/** Stands for the card's balance if the customer has none in its currency. */
export const DefaultFormattedBalance: CardBalance = {
  currency: '',
  amount: '',
  amount_in_local_currency: 0,
  is_active: false,
  cashback_percentage: 0,
};

export function useBalancesController() {
  const balances = useSelector(cardBalancesSelector);
  const areBalancesLoaded = useSelector(areCardBalancesLoadedSelector);
  const currency = useSelector(cardDashboardSelector).main_card?.currency_code ?? '';
  const selectedBalance = balances.find((balance) => balance.currency === currency) ?? {
    ...DefaultFormattedBalance,
    currency,
  };
  return {
    balances,
    currency,
    areBalancesLoaded,
    selectedCurrencyBalance: areBalancesLoaded ? selectedBalance : undefined,
    localCurrency: useSelector(accountCurrencySelector),
  };
}
