import { isAccountMissingSelector } from '@/api/actions/missingAccount';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/store';
import type { ReadingState } from '../readings/readingState';
import { ACTED_ON, type Reading } from '../readings/readings';
import { cardActions } from './cardActions';
import { cardBalancesSelector, cardBasicInfoSelector, isCardKnownSelector } from './cardData';
import { isCountryRead } from './customersCountry';

const ofAccount =
  (read: () => AppThunk<Promise<boolean>>) => (): AppThunk<Promise<boolean>> => async (dispatch) =>
    (await isCountryRead()) && dispatch(read());

function stateOf(
  root: RootState,
  isKnown: boolean,
  request: { error: unknown; isLoading: boolean },
): ReadingState {
  if (isKnown) return 'known';
  const hasFailed = request.error !== false && !request.isLoading;
  return hasFailed || isAccountMissingSelector(root) ? 'failed' : 'loading';
}

/** Only its basic info tells that a card is frozen. */
const isWholeCardKnown = (root: RootState): boolean =>
  isCardKnownSelector(root) &&
  (root.card.userDashboard.data.main_card === null || Object.keys(cardBasicInfoSelector(root)).length > 0);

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
    read: ofAccount(() => cardActions.loadCard({ isQuiet: true })),
    freshFor: ACTED_ON,
  },
  /** What it can pay with. The service always names some, though there be nothing in them. */
  balances: {
    stateOf: (root) => stateOf(root, cardBalancesSelector(root).length > 0, root.card.readBalances),
    read: ofAccount(
      () => async (dispatch) =>
        (await dispatch(cardActions.readBalances({ isQuiet: true }))).ended === 'done',
    ),
    freshFor: ACTED_ON,
  },
} satisfies Record<string, Reading>;
