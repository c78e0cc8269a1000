import { isAccountMissingSelector } from '@/api/actions/missingAccount';
import { endpoints } from '@/api/endpoints';
import { inNumbers } from '@/api/figures';
import { load } from '@/api/load';
import { listOf } from '@/api/request/answer';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { cardConstants } from '@/store/constants/cardConstants';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import type { CashbackPolicyEntry } from '@/store/slices/card';
import type { AppThunk } from '@/store/store';
import type { ResourceState } from '../resources/resourceState';
import { hasLoaded, LONG_FRESH_MS, type Resource, resources, SHORT_FRESH_MS } from '../resources/resources';
import { areCardBalancesKnownSelector, cardBasicInfoSelector, isCardKnownSelector } from './cardData';
import { loadCard, readBalances, setCashbackPolicy } from './cardRequests';

function stateOf(
  root: RootState,
  isKnown: boolean,
  request: { error: unknown; isLoading: boolean },
): ResourceState {
  if (isKnown) return 'known';
  const hasFailed = request.error !== false && !request.isLoading;
  return hasFailed || isAccountMissingSelector(root) ? 'failed' : 'loading';
}

/** Whether the card and its basic info are known. Only the basic info tells whether the card is frozen. */
const isWholeCardKnown = (root: RootState): boolean =>
  isCardKnownSelector(root) &&
  (root.card.userDashboard.data.main_card === null || Object.keys(cardBasicInfoSelector(root)).length > 0);

/**
 * Loads the cashback percentages. If loading fails several times in a row, only the first failure shows a
 * toast.
 */
const readCashbackPolicy: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  const previousError = getState().card.cashbackPolicy.error;
  const { ended } = await dispatch(
    load({
      request: cardConstants.CASHBACK_POLICY_REQUEST,
      send: (api) =>
        api.get<CashbackPolicyEntry[]>(endpoints.zeltoCardCashbackPolicy(accountCountrySelector(getState()))),
      success: ({ data }) => setCashbackPolicy(inNumbers(listOf(data), ['percentage', 'percentage_fiat'])),
      failure: cardConstants.CASHBACK_POLICY_FAILURE,
      isQuiet: true,
    }),
  );
  if (ended === 'refused' && !previousError) showToast(i18n.t('error_handler_title'));
  return ended === 'done';
};

export const cardResources = {
  /** The customer's card. Its state is also `known` if the customer has no card. */
  card: {
    stateOf: (root) => {
      const { userDashboard, cardBasicInfo } = root.card;
      return stateOf(
        root,
        isWholeCardKnown(root),
        userDashboard.error === false ? cardBasicInfo : userDashboard,
      );
    },
    read: () => loadCard({ isQuiet: true }),
    failures: [cardConstants.DASHBOARD_FAILURE, cardConstants.CARD_BASIC_INFO_FAILURE],
    freshFor: SHORT_FRESH_MS,
    needs: resources.account,
  },
  /** The balances that the card can pay with. */
  balances: {
    stateOf: (root) => stateOf(root, areCardBalancesKnownSelector(root), root.card.readBalances),
    read: () => hasLoaded(readBalances({ isQuiet: true })),
    failures: [cardConstants.READ_BALANCES_FAILURE],
    freshFor: SHORT_FRESH_MS,
    needs: resources.account,
    changesWithPayments: true,
  },
  cashbackPolicy: {
    stateOf: (root) => {
      const { fetched, error } = root.card.cashbackPolicy;
      return stateOf(root, fetched, { error, isLoading: false });
    },
    read: () => readCashbackPolicy,
    freshFor: LONG_FRESH_MS,
    needs: resources.account,
  },
} satisfies Record<string, Resource>;
