import { ZLTConstants } from '../constants/zltConstants';
import { createSliceReducer, USER_RESET } from '../slice';

/** A mission of the rewards programme, ready to show. */
export interface ZltMission {
  id: number | string;
  key: string;
  amount: string | number;
  /** `amount` as a number. */
  zlt: number;
  title: string;
  subtitle: string;
  /** Icon name. */
  Img: string;
  /** True if the mission is done, false if it is open, undefined while its reward waits to be claimed. */
  active?: boolean;
  /** Can be done on the web only. */
  disable?: boolean;
}

export interface ZltState {
  /** Whether the programme is shown; null until known. */
  ZLTEnabled?: boolean | null;
  error?: unknown;
  loading: boolean;
  loadingRecolect: boolean;
  /** Coins that wait to be claimed: for missions, and from the airdrop. */
  pendingZlt: number;
  pendingAirdrop: number;
  /** Earned so far. */
  zltTotal: string | number;
  actualGoal: number;
  maxGoal: number;
  percent: number;
  areasExplorer: ZltMission[];
  areasExplored: ZltMission[];
  rewardsToClaim: ZltMission[];
  /** Kept whenever the slice is reset, even at a full logout. */
  initialScreen?: unknown;
}

const initialState: ZltState = {
  ZLTEnabled: null,
  error: null,
  loading: false,
  loadingRecolect: false,
  pendingZlt: 0,
  pendingAirdrop: 0,
  zltTotal: 0,
  actualGoal: 0,
  maxGoal: 0,
  percent: 0,
  areasExplorer: [],
  areasExplored: [],
  rewardsToClaim: [],
  initialScreen: undefined,
};

const resetExceptInitialScreen = ({ initialScreen }: ZltState): ZltState => ({
  ...initialState,
  initialScreen,
});

export const zlt = createSliceReducer(initialState, ({ set, setWithPayload }) => ({
  [ZLTConstants.SET_STATE_ZLT]: (state, payload: { boolean?: boolean }) => ({
    ...state,
    ZLTEnabled: payload.boolean,
  }),
  [ZLTConstants.SET_LOADING]: set({ loading: true }),
  [ZLTConstants.SUCCESS_GET]: (state, summary: Partial<ZltState>) => ({
    ...state,
    ...summary,
    loading: false,
  }),
  [ZLTConstants.ERROR_GET]: setWithPayload({ loading: false }, 'error'),
  [ZLTConstants.SET_LOADING_RECOLECT]: set({ loadingRecolect: true }),
  [ZLTConstants.RECOLECT]: (state, summary: Partial<ZltState>) => ({
    ...state,
    ...summary,
    loadingRecolect: false,
  }),
  [ZLTConstants.RECOLECT_FAILURE]: set({ loadingRecolect: false }),
  [ZLTConstants.RESET_ZLT]: resetExceptInitialScreen,
  [USER_RESET]: resetExceptInitialScreen,
}));
