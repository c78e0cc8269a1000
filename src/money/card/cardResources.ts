import { isAccountMissingSelector } from '@/api/actions/missingAccount';
import { endpoints } from '@/api/endpoints';
import { toNumberFields } from '@/api/figures';
import { host } from '@/api/host';
import { load } from '@/api/load';
import { requireList } from '@/api/request/answer';
import { getRouteKeyBelowLock } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { cardConstants } from '@/store/constants/cardConstants';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import type { CashbackPolicyEntry } from '@/store/slices/card';
import type { AppThunk } from '@/store/store';
import type { ResourceState } from '../resources/resourceState';
import {
  hasLoaded,
  LONG_STALE_TIME,
  type Resource,
  resources,
  SHORT_STALE_TIME,
} from '../resources/resources';
import { areCardBalancesLoadedSelector, cardBasicInfoSelector, isCardLoadedSelector } from './cardData';
import { loadCard, readBalances, setCashbackPolicy } from './cardRequests';

function selectState(
  root: RootState,
  isLoaded: boolean,
  request: { error: unknown; isLoading: boolean },
): ResourceState {
  if (isLoaded) return 'success';
  const isError = request.error !== false && !request.isLoading;
  return isError || isAccountMissingSelector(root) ? 'error' : 'loading';
}

/** Whether the card and its basic info have loaded. Only the basic info tells whether the card is frozen. */
function isCardLoaded(root: RootState): boolean {
  if (!isCardLoadedSelector(root)) return false;
  const hasNoCard = root.card.userDashboard.data.main_card === null;
  return hasNoCard || Object.keys(cardBasicInfoSelector(root)).length > 0;
}

/**
 * Loads the cashback percentages. A refusal shows a toast, but not if there are percentages already, the previous
 * load has failed too, or another screen is in front by then. During a payment, over its result, or when everything
 * is loaded again after it, the customer would take the toast for a failed payment.
 */
const loadCashbackPolicy: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  const { fetched, error } = getState().card.cashbackPolicy;
  const isFirstFailure = !fetched && !error;
  const screen = getRouteKeyBelowLock();
  const { status } = await dispatch(
    load({
      request: cardConstants.CASHBACK_POLICY_REQUEST,
      send: (api) =>
        api.get<CashbackPolicyEntry[]>(endpoints.zeltoCardCashbackPolicy(accountCountrySelector(getState()))),
      success: ({ data }) =>
        setCashbackPolicy(toNumberFields(requireList(data), ['percentage', 'percentage_fiat'])),
      failure: cardConstants.CASHBACK_POLICY_FAILURE,
      isBackground: true,
    }),
  );
  const isSeenHere = getRouteKeyBelowLock() === screen && !host.isPaymentShown();
  if (status === 'refused' && isFirstFailure && isSeenHere) showToast(i18n.t('error_handler_title'));
  return status === 'done';
};

export const cardResources = {
  /** The customer's card. The state is also `success` if the customer has no card. */
  card: {
    selectState: (root) => {
      const { userDashboard, cardBasicInfo } = root.card;
      const decisiveRequest = userDashboard.error === false ? cardBasicInfo : userDashboard;
      return selectState(root, isCardLoaded(root), decisiveRequest);
    },
    read: () => loadCard({ isBackground: true }),
    failures: [cardConstants.DASHBOARD_FAILURE, cardConstants.CARD_BASIC_INFO_FAILURE],
    staleTime: SHORT_STALE_TIME,
    needs: resources.account,
  },
  /** The balances that the card can pay with. */
  balances: {
    selectState: (root) => selectState(root, areCardBalancesLoadedSelector(root), root.card.readBalances),
    read: () => hasLoaded(readBalances({ isBackground: true })),
    failures: [cardConstants.READ_BALANCES_FAILURE],
    staleTime: SHORT_STALE_TIME,
    needs: resources.account,
    changesWithPayments: true,
  },
  cashbackPolicy: {
    selectState: (root) => {
      const { fetched, error } = root.card.cashbackPolicy;
      return selectState(root, fetched, { error, isLoading: false });
    },
    read: () => loadCashbackPolicy,
    staleTime: LONG_STALE_TIME,
    needs: resources.account,
  },
} satisfies Record<string, Resource>;
