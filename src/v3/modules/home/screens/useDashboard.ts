import { useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { getBalances } from '@/api/actions/balanceActions';
import { pricesReset } from '@/api/actions/chartPriceActions';
import { getContent, getContentPromotions } from '@/api/actions/contentActions';
import { getPairs } from '@/api/actions/pairsActions';
import { getProvinces } from '@/api/actions/provincesActions';
import { getRates } from '@/api/actions/ratesActions';
import { getReminders } from '@/api/actions/remindersActions';
import { getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { getTranslates } from '@/api/actions/translatesActions';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { setupWootric } from '@/app/shared/analyticsSurvey';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { pushCampaigns } from '@/platform/pushCampaigns';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, accountSelector } from '@/store/selectors';
import type { AppDispatch, AppThunk } from '@/store/store';
import { refreshHomeQueries } from '@/v3/modules/balance/services/homeQueries';
import { useBalancesAutoLoad } from '@/v3/modules/balance/services/useGetBalancesWallet';
import { isAccountKnownSelector } from '../services/accountSelectors';

const VIEW_HOME = viewEvent('view_home', { home_type: 'new' });

const ASK_AGAIN_AFTER = 50_000;
const GIVE_UP_AFTER = 90_000;

/** What has to be new whenever the customer comes to the home. Nothing waits for anything else. */
const refreshHome = (): AppThunk => (dispatch) => {
  dispatch(getRates());
  dispatch(getBalances());
  refreshHomeQueries(true);
  dispatch(getReminders());
  dispatch(getTermsAndConditions());
  dispatch(pricesReset());
  dispatch(getPairs(true));
};

/** Prices that don't arrive are asked for once more. Without any, the application is of no use. */
function usePricesWatchdog(): void {
  const dispatch = useDispatch<AppDispatch>();
  const hasPrices = useSelector(({ rates }: RootState) => rates.fetched || Boolean(rates.data?.length));
  useFocusEffect(() => {
    if (hasPrices) return;
    const askAgain = setTimeout(() => dispatch(refreshHome()), ASK_AGAIN_AFTER);
    const giveUp = setTimeout(
      () =>
        navigationService.navigate('StorageBrokenModal', {
          track: false,
          disassociate: false,
          removeZeltoCode: false,
        }),
      GIVE_UP_AFTER,
    );
    return () => {
      clearTimeout(askAgain);
      clearTimeout(giveUp);
    };
  });
}

/** What depends on who the customer is: asked for as soon as that is known. */
function useAccountLoads(): void {
  const dispatch = useDispatch<AppDispatch>();
  const isKnown = useSelector(isAccountKnownSelector);
  const country = useSelector(accountCountrySelector);
  const userId = useSelector(({ user }: RootState) => user.data?.user_uuid);

  useEffect(() => {
    if (!isKnown || !country) return;
    userFormatSettings(country);
    dispatch(getContent(country, 'dashboard'));
    dispatch(getContent(country, 'community'));
    dispatch(getProvinces(country));
  }, [isKnown, country, dispatch]);

  useEffect(() => {
    if (userId) pushCampaigns.setExternalUserId(userId).catch(() => undefined);
  }, [userId]);

  useEffect(() => {
    dispatch(getContentPromotions());
    dispatch(getTranslates());
  }, [dispatch]);
}

/** Customers who have yet to show who they are hear of it as soon as that is certain. */
function useIdentityPrompt(): void {
  const dispatch = useDispatch<AppDispatch>();
  const isKnown = useSelector(isAccountKnownSelector);
  const { isFullValidated } = useValidationStatus();
  useEffect(() => {
    if (isKnown && !isFullValidated) dispatch(showValidationModal());
  }, [isKnown, isFullValidated, dispatch]);
}

function useSurvey(): void {
  const account = useSelector(accountSelector);
  const user = useSelector((state: RootState) => state.user);
  useEffect(() => {
    if (account.fetched && user.fetched) setupWootric({ account, user });
  }, [account, user]);
}

/** A link to the home may lead on to another screen, once. */
function useLinkParameter(): void {
  const navigation = useNavigation();
  const params = useRoute().params as { link?: string } | undefined;
  const link = params?.link;
  const follow = useEffectEvent(() => {
    if (!link) return;
    navigation.setParams({ link: undefined } as never);
    if (isOffered(link)) openRoute({ name: link, params });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each link is followed when it comes.
  useEffect(() => follow(), [link]);
}

/** Keeps what the whole application needs up to date while the customer is at home. */
export function useDashboard(): void {
  const dispatch = useDispatch<AppDispatch>();
  useBalancesAutoLoad();
  usePricesWatchdog();
  useAccountLoads();
  useIdentityPrompt();
  useSurvey();
  useLinkParameter();

  useFocusEffect(() => {
    logEvent(VIEW_HOME);
    dispatch(refreshHome());
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      BackHandler.exitApp();
      return true;
    });
    return () => back.remove();
  });
}
