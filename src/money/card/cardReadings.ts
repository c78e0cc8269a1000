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
import type { ReadingState } from '../readings/readingState';
import { ACTED_ON, ending, type Reading, readings, SETTLED } from '../readings/readings';
import { areCardBalancesKnownSelector, cardBasicInfoSelector, isCardKnownSelector } from './cardData';
import { loadCard, readBalances, setCashbackPolicy } from './cardRequests';

function stateOf(
  root: RootState,
  isKnown: boolean,
  request: { error: unknown; isLoading: boolean },
): ReadingState {
  if (isKnown) return 'known';
  const hasFailed = request.error !== false && !request.isLoading;
  return hasFailed || isAccountMissingSelector(root) ? 'failed' : 'loading';
}

/** Whether the card and its basic info are known. Only the basic info tells whether the card is frozen. */
const isWholeCardKnown = (root: RootState): boolean =>
  isCardKnownSelector(root) &&
  (root.card.userDashboard.data.main_card === null || Object.keys(cardBasicInfoSelector(root)).length > 0);

/** Loads the cashback percentages. One toast is enough for them, however often loading fails. */
const readCashbackPolicy: AppThunk<Promise<boolean>> = async (dispatch, getState) => {
  const wasTold = getState().card.cashbackPolicy.error;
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
  if (ended === 'refused' && !wasTold) showToast(i18n.t('error_handler_title'));
  return ended === 'done';
};

export const cardReadings = {
  /** The customer's card, or the lack of one. */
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
    freshFor: ACTED_ON,
    needs: readings.account,
  },
  /** The balances that the card can pay with. */
  balances: {
    stateOf: (root) => stateOf(root, areCardBalancesKnownSelector(root), root.card.readBalances),
    read: () => ending(readBalances({ isQuiet: true })),
    failures: [cardConstants.READ_BALANCES_FAILURE],
    freshFor: ACTED_ON,
    needs: readings.account,
    followsMoney: true,
  },
  cashbackPolicy: {
    stateOf: (root) => {
      const { fetched, error } = root.card.cashbackPolicy;
      return stateOf(root, fetched, { error, isLoading: false });
    },
    read: () => readCashbackPolicy,
    freshFor: SETTLED,
    needs: readings.account,
  },
} satisfies Record<string, Reading>;
