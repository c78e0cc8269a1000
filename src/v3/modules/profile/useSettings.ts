import { useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { Linking } from 'react-native';
import { useSelector } from 'react-redux';
import { opsReset } from '@/api/actions/opsActions';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { signOff } from '@/app/shared/signOff';
import { FeatureSection, useFeatures } from '@/app/shared/useFeatures';
import { requireValidation } from '@/app/shared/validationPrompt';
import { checkValidationAllowed } from '@/lib/core/identityCheckStatus';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { validateAndNavigateBankAccount } from '@/money/usdAccount/bankAccountEntry';
import { refreshConfig } from '@/platform/remoteConfiguration';
import { sessionRecording } from '@/platform/sessionRecording';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';
import { ACCOUNT_TERMS_BY_COUNTRY, HELP_BY_COUNTRY } from '@/store/constants/links';
import { hasOwnGeneratorSelector } from '@/store/generators';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector, accountDataSelector, currenciesSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SettingsEvents } from './services/settingsEvents';
import { isLinkableScreen, type RowAction, type RowConditions, type SettingsRow } from './settingsModel';

/** Dialogs and bottom sheets that open over the profile. */
type SettingsSheet = 'logout' | 'promotion' | 'reserves' | 'beta';

const PROMOTION_LINK = 'PromoCode';

function useRowConditions(): RowConditions {
  const { isSectionEnabled, isSectionVorrelEnabled } = useFeatures();
  const validationStatus = useValidationStatus();
  const isAllowed = useSelector((state: RootState) =>
    checkValidationAllowed(state.validation, state.account),
  );
  const country = useSelector(accountCountrySelector);
  return {
    country: validationStatus.isLoaded ? country : undefined,
    isFullValidated: validationStatus.isLoaded && validationStatus.isFullValidated,
    isAllowed,
    validationLevel: useSelector(accountDataSelector)?.validation_level,
    hasReferralAddress: useSelector((state: RootState) => Boolean(state.user.data?.referral_url)),
    hasGenerator: useSelector(hasOwnGeneratorSelector),
    offers: useSelector(currenciesSelector).flatMap(({ actions }) => actions),
    hasCvu: useRemoteValueBoolean('cvu_enabled') ?? false,
    hasLimits: useRemoteValueBoolean('section_limits') ?? false,
    hasUsdAccount: isSectionEnabled(FeatureSection.BANK_ACCOUNT_USD),
    hasUsdBeta: isSectionEnabled(FeatureSection.BANK_ACCOUNT_USD_BETA_REQUEST),
    hasDepositConversion: isSectionEnabled(FeatureSection.DEPOSIT_CONVERSION),
    hasReferrals: isSectionVorrelEnabled(FeatureSection.REFERRALS_V2),
    hasDarkMode: isSectionEnabled(FeatureSection.DARK_MODE),
  };
}

/** Opens the screen that the parameter `link` names, once. Only the back end's notices can set it. */
function useOpenLinkedScreen(openPromotion: () => void): void {
  const navigation = useNavigation();
  const { link, extraParam } = (useRoute().params ?? {}) as { link?: string; extraParam?: unknown };
  const openLinkedScreen = useEffectEvent(() => {
    if (!link) return;
    // Clears the link, so that the same link works again later.
    navigation.setParams({ link: undefined, extraParam: undefined } as never);
    if (!isLinkableScreen(link)) return;
    if (link === PROMOTION_LINK) {
      openPromotion();
      return;
    }
    if (!isScreenAvailable(link)) return;
    const hasParams = typeof extraParam === 'object' && extraParam !== null;
    openRoute({ name: link, params: hasParams ? extraParam : {} });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the effect runs once for each link
  useEffect(() => openLinkedScreen(), [link]);
}

/** State of the profile screen: the data that decides about its rows, and what each row does when pressed. */
export function useSettings() {
  const dispatch = useAppDispatch();
  const conditions = useRowConditions();
  const [sheet, setSheet] = useState<SettingsSheet>();

  const openPromotion = () => {
    logEvent(actionEvent(SettingsEvents.SELECT_PROFILE_PROMOTE_CODE));
    setSheet('promotion');
  };
  useOpenLinkedScreen(openPromotion);

  // Preloads the bank accounts for the flows that start here.
  useResources(resources.bankAccounts);
  const { account, user, features, currencies, gateways, rewards } = resources;
  const { state, retry } = useResources(account, user, features, currencies, gateways, rewards);
  useFocusEffect(() => {
    refreshConfig();
    dispatch(opsReset());
  });

  const openWebPage = (url: string) => {
    Linking.openURL(url).catch(() => undefined);
  };
  const openUsdAccount = () => {
    logEvent(actionEvent(SettingsEvents.SELECT_PROFILE_DEPOSIT_USD_ACCOUNT));
    if (conditions.hasUsdAccount) validateAndNavigateBankAccount();
    else setSheet('beta');
  };
  const actions: Record<RowAction, () => void> = {
    openCvu: () =>
      dispatch(requireValidation('full', () => navigationService.navigate('CvuInfo', { fromProfile: true }))),
    openUsdAccount: () => dispatch(requireValidation('full', openUsdAccount)),
    openReserves: () => setSheet('reserves'),
    openReferrals: () => {
      openRoute({ name: 'Referrals' });
      EventsManager.getEvents()?.open_referrals('settings');
    },
    openPromotion,
    openHelp: () => openWebPage(HELP_BY_COUNTRY(conditions.country)),
    openTerms: () => openWebPage(ACCOUNT_TERMS_BY_COUNTRY(conditions.country)),
  };
  /** Returns what a press on the row does, or undefined if the row has a control of its own. */
  const getPressHandler = ({ press, event }: SettingsRow) => {
    if (press === 'control') return undefined;
    return () => {
      if (event) logEvent(actionEvent(event));
      if (typeof press === 'string') actions[press]();
      else openRoute(press);
    };
  };

  return {
    conditions,
    /** Whether some rows may be missing, because the data that decides about them couldn't be loaded. */
    isIncomplete: state === 'error',
    retry,
    getPressHandler,
    sheet,
    openSheet: setSheet,
    closeSheet: () => {
      if (sheet === 'promotion') logEvent(actionEvent(SettingsEvents.SELECT_PROFILE_PROMOTE_CODE));
      setSheet(undefined);
    },
    logOut: () => {
      logEvent(actionEvent(SettingsEvents.SELECT_PROFILE_LOGOUT));
      sessionRecording.stopRecording();
      signOff();
      navigationService.navigateAndReset('Onboarding');
    },
  };
}
