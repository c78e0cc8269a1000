import { useFocusEffect, useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { BackHandler } from 'react-native';
import { useSelector } from 'react-redux';
import { getContent, getContentPromotions } from '@/api/actions/contentActions';
import { getTranslates } from '@/api/actions/translatesActions';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { setupWootric } from '@/app/shared/analyticsSurvey';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { loadIfStale } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import { runAfterBalances } from '@/money/resources/runAfterBalances';
import { useIdentityReview } from '@/money/resources/useIdentityReview';
import { useResources } from '@/money/resources/useResources';
import { pushCampaigns } from '@/platform/pushCampaigns';
import type { RootState } from '@/store/rootReducer';
import {
  accountCountrySelector,
  accountDataSelector,
  accountSelector,
  isAccountLoadedSelector,
} from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { usePendingTermsOffers } from '../services/pendingTerms';
import { refreshHome } from '../services/refreshHome';
import { useIdentityPrompt } from '../services/useIdentityPrompt';
import { usePricesWatchdog } from '../services/usePricesWatchdog';

const VIEW_HOME = viewEvent('view_home', { home_type: 'new' });

/** Loads texts and content. What depends on the customer's account waits until the account is known. */
function useAccountLoads(): void {
  const dispatch = useAppDispatch();
  const { i18n } = useTranslation();
  const isLoaded = useSelector(isAccountLoadedSelector);
  /** Until the account has a country, that of the device. */
  const country = useSelector(accountCountrySelector);
  const accountCountry = useSelector(accountDataSelector)?.country;
  const userId = useSelector(({ user }: RootState) => user.data?.user_uuid);

  useEffect(() => {
    if (!isLoaded || !country) return;
    runAfterBalances(() => {
      dispatch(getContent(country, 'dashboard'));
      dispatch(getContent(country, 'community'));
    });
  }, [isLoaded, country, dispatch]);

  useEffect(() => {
    if (!isLoaded || !accountCountry) return;
    // If the country has changed, the loaded provinces belong to the previous one.
    runAfterBalances(() => loadIfStale(resources.provinces, { isOutdated: true }));
  }, [isLoaded, accountCountry]);

  useEffect(() => {
    if (userId) pushCampaigns.setExternalUserId(userId).catch(() => undefined);
  }, [userId]);

  useEffect(() => {
    runAfterBalances(() => dispatch(getTranslates()));
  }, [dispatch]);

  // The promotions' texts come in the language of the request.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another language needs a new request
  useEffect(() => {
    runAfterBalances(() => dispatch(getContentPromotions()));
  }, [dispatch, i18n.language]);
}

function useSurvey(): void {
  const account = useSelector(accountSelector);
  const user = useSelector((state: RootState) => state.user);

  useEffect(() => {
    if (account.fetched && user.fetched) setupWootric({ account, user });
  }, [account, user]);
}

/** Opens the screen that the parameter `link` names, once. Only the back end's notices can set it. */
function useOpenLinkedScreen(): void {
  const navigation = useNavigation();
  const params = useRoute().params as { link?: string } | undefined;
  const link = params?.link;

  const openLinkedScreen = useEffectEvent(() => {
    if (!link) return;
    navigation.setParams({ link: undefined } as never);
    if (isScreenAvailable(link)) openRoute({ name: link, params });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new link opens its screen.
  useEffect(() => openLinkedScreen(), [link]);
}

/** Keeps the data that the whole application needs up to date while the home screen is in front. */
export function useDashboard(): void {
  const dispatch = useAppDispatch();
  const isAtHome = useIsFocused();
  useResources(
    resources.user,
    resources.account,
    resources.totals,
    resources.balances,
    resources.rates,
    resources.currencies,
    resources.pairs,
  );
  usePricesWatchdog();
  useAccountLoads();
  useIdentityReview();
  useIdentityPrompt(isAtHome);
  usePendingTermsOffers(isAtHome);
  useSurvey();
  useOpenLinkedScreen();

  useFocusEffect(() => {
    logEvent(VIEW_HOME);
    runAfterBalances(() => dispatch(refreshHome()));
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      BackHandler.exitApp();
      return true;
    });
    return () => back.remove();
  });
}
