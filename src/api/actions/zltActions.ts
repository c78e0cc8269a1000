import Decimal from 'decimal.js';
import { i18n } from '@/i18n/i18n';
import { getRemoteValueBoolean } from '@/platform/remoteConfiguration';
import { ZLTConstants } from '@/store/constants/zltConstants';
import type { AppAction } from '@/store/slice';
import type { ZltMission, ZltState } from '@/store/slices/zlt';
import type { AppThunk } from '@/store/store';
import type { Change } from '../change';
import { endpoints } from '../endpoints';
import { host } from '../host';
import { type LoadOutcome, load } from '../load';
import { fetchUpToDate } from '../outdatedRequests';
import { pathSegment } from '../pathSegment';
import { ApiFailure, type ApiResponse } from '../request/answer';
import { paymentChange } from './transactionsActions';

/** A mission as the back end sends it. */
type ServerMission = Pick<ZltMission, 'id' | 'key' | 'amount'>;

interface ZltSummary {
  amount_earned: string | number;
  /** The number of completed missions, and the number of missions in the goal. */
  rewards_progress: [number, number];
  rewards_to_claim: ServerMission[];
  airdrop_amount: string | number;
}

const ICONS: Readonly<Record<string, string>> = {
  first_buy: 'BuyChevron',
  first_buy_m: 'BuyChevron',
  first_swap: 'Swap',
  first_ref: 'RocketLaunch',
  first_sell: 'SellChevron',
  first_credit: 'MonetizationOn',
  first_earn: 'TrendingUp',
  '5_samples': 'Credits',
  full_valid: 'Person',
  holders: 'Wallet',
};
/** A mission that can only be completed on the web. */
const WEB_MISSION = 'first_credit';

/** Adds the texts and the icon that a mission's row shows. */
function processAction(mission: ServerMission, active?: boolean): ZltMission {
  const { key, amount } = mission;
  const isWebMission = key === WEB_MISSION;
  const subtitle = i18n.t(`action_subtitle_${key}`);
  return {
    ...mission,
    zlt: Number(amount),
    title: i18n.t(`action_title_${key}`),
    subtitle: isWebMission ? `${subtitle} ${i18n.t('action_subtitle_only_web')}` : subtitle,
    Img: ICONS[key] ?? 'Hashtag',
    active,
    ...(isWebMission && { disable: true }),
  };
}

function mapZltSummary(summary: ZltSummary) {
  const { rewards_progress, rewards_to_claim, amount_earned, airdrop_amount } = summary;
  const [actualGoal, maxGoal] = rewards_progress;
  const pendingAmounts = rewards_to_claim.map(({ amount }) => amount);
  return {
    rewardsToClaim: rewards_to_claim.map((mission) => processAction(mission)),
    actualGoal,
    maxGoal,
    percent: maxGoal ? (100 * actualGoal) / maxGoal : 0,
    zltTotal: amount_earned,
    pendingAirdrop: Number(airdrop_amount),
    pendingZlt: Decimal.sum(0, ...pendingAmounts).toNumber(),
  } satisfies Partial<ZltState>;
}

interface Programme {
  summary: ZltSummary;
  missions?: Pick<ZltState, 'areasExplorer' | 'areasExplored'>;
}

/** Without the missions, only the summary is refreshed, in the background. */
const loadProgramme = ({ withMissions }: { withMissions: boolean }) =>
  load({
    request: ZLTConstants.SET_LOADING,
    key: ZLTConstants.ZLT_REQUEST,
    isBackground: !withMissions,
    send: async (api): Promise<ApiResponse<Programme> | undefined> => {
      const get = <Data>(url: string) => api.get<Data>(url);
      // If a reward is claimed meanwhile, all three requests are repeated: even a response that arrived
      // before the claim is out of date.
      const [summary, catalogue, ownMissions] = await fetchUpToDate(ZLTConstants.ZLT_REQUEST, () =>
        Promise.all([
          get<ZltSummary>(`${endpoints.rewards}summary/`),
          withMissions ? get<{ data: ServerMission[] }>(endpoints.rewards) : undefined,
          withMissions ? get<{ data: ServerMission[] }>(endpoints.accountRewards) : undefined,
        ]),
      );
      if (!summary) return undefined;
      if (!withMissions) return { ...summary, data: { summary: summary.data } };
      if (!catalogue || !ownMissions) throw new ApiFailure();
      const missions = {
        areasExplorer: catalogue.data.data.map((mission) => processAction(mission, false)),
        areasExplored: ownMissions.data.data.map((mission) => processAction(mission, true)),
      };
      return { ...summary, data: { summary: summary.data, missions } };
    },
    success: ({ data: { summary, missions } }) => {
      const zltSummary = mapZltSummary(summary);
      return {
        type: ZLTConstants.SUCCESS_GET,
        payload: { ...zltSummary, ZLTEnabled: zltSummary.maxGoal !== 0, error: null, ...missions },
      };
    },
    failure: () => ({ type: ZLTConstants.ERROR_GET, payload: { error: true } }),
  });

export const setStateZLT = (flag: boolean | undefined): AppAction => ({
  type: ZLTConstants.SET_STATE_ZLT,
  payload: { boolean: flag },
});

/**
 * Loads whether missions are rewarded and what the customer has earned. Resolves with false if that fails.
 */
export const checkZLT = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const isEnabled = getRemoteValueBoolean('zlt_enabled');
  if (isEnabled) {
    const outcome = await dispatch(loadProgramme({ withMissions: false }));
    return outcome.status === 'done';
  }
  dispatch(setStateZLT(isEnabled));
  dispatch({ type: ZLTConstants.ERROR_GET, payload: { error: null } });
  return true;
};

/** Loads all missions: those that are done, open or waiting to be claimed. */
export const getInitialData = () => loadProgramme({ withMissions: true });

/** A claim adds coins to the balance. Its response contains the new summary, but not the claimed missions. */
const claimChange: Change = { ...paymentChange, isIdempotent: true };

const claimReward =
  (
    getUrl: () => string,
    getMissionsAfterClaim: (state: ZltState) => Partial<ZltState>,
  ): AppThunk<Promise<LoadOutcome>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      load({
        request: ZLTConstants.SET_LOADING_RECOLECT,
        key: ZLTConstants.ZLT_REQUEST,
        send: (api) => api.post<ZltSummary>(getUrl(), {}),
        success: ({ data }, { zlt }) => ({
          type: ZLTConstants.RECOLECT,
          payload: { ...mapZltSummary(data), ...getMissionsAfterClaim(zlt) },
        }),
        failure: ZLTConstants.RECOLECT_FAILURE,
        skipIf: ({ zlt }) => zlt.loadingRecolect,
        changes: claimChange,
      }),
    );
    // The reason may be a translation key.
    if (outcome.status === 'refused' && !outcome.isShown) host.showToast(i18n.t(outcome.reason));
    // The reward may have been claimed on another device, so the missions are reloaded.
    if (outcome.status === 'refused' || outcome.status === 'unknown') await dispatch(getInitialData());
    return outcome;
  };

export const onRecolect = (mission: ServerMission) =>
  claimReward(
    () => `${endpoints.accountRewards}${pathSegment(String(mission.id))}/claim/`,
    ({ areasExplored }) => ({ areasExplored: [processAction(mission, true), ...areasExplored] }),
  );

export const onRecolectAirdrop = () =>
  claimReward(
    () => endpoints.airdropClaim,
    () => ({}),
  );
