import { useFocusEffect, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { Linking } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { opsReset } from '@/api/actions/opsActions';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import type { RouteName } from '@/app/shared/routes';
import { signOff } from '@/app/shared/signOff';
import { FeatureSection, useFeatures } from '@/app/shared/useFeatures';
import { requireValidation } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { checkValidationAllowed } from '@/lib/core/validationStatus';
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
import type { AppDispatch } from '@/store/store';
import { SettingsEvents } from './services/settingsEvents';
import { isLinkableScreen, type RowName, type SettingsFacts } from './settingsModel';

/** Dialogs and bottom sheets that open over the profile. */
type SettingsSheet = 'logout' | 'promotion' | 'reserves' | 'beta';

const PROMOTION_LINK = 'PromoCode';

function useSettingsFacts(): SettingsFacts {
  const { isSectionEnabled, isSectionVorrelEnabled } = useFeatures();
  const passed = useValidationStatus();
  const isAllowed = useSelector((state: RootState) =>
    checkValidationAllowed(state.validation, state.account),
  );
  const country = useSelector(accountCountrySelector);
  return {
    country: passed.isLoaded ? country : undefined,
    isFullValidated: passed.isLoaded && passed.isFullValidated,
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
    // The menu's flags exist only if the server composes the menu, so the general flags are checked too.
    hasReferrals:
      isSectionVorrelEnabled(FeatureSection.REFERRALS_V2) || isSectionEnabled(FeatureSection.REFERRALS_V2),
    hasDarkMode: isSectionEnabled(FeatureSection.DARK_MODE),
  };
}

/** Opens the screen that a link to the profile names, once for each link. */
function useOpenLinkedScreen(openPromotion: () => void): void {
  const navigation = useNavigation();
  const { link, extraParam } = (useRoute().params ?? {}) as { link?: string; extraParam?: unknown };
  const follow = useEffectEvent(() => {
    if (!link) return;
    navigation.setParams({ link: undefined, extraParam: undefined } as never);
    if (!isLinkableScreen(link)) return;
    if (link === PROMOTION_LINK) openPromotion();
    else if (isScreenAvailable(link)) {
      const isRecord = typeof extraParam === 'object' && extraParam !== null;
      openRoute({ name: link, params: isRecord ? extraParam : {} });
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the effect runs once for each link
  useEffect(() => follow(), [link]);
}

/** State of the profile screen: the data that decides about its rows, and what each row does when pressed. */
export function useSettings() {
  const dispatch = useDispatch<AppDispatch>();
  const facts = useSettingsFacts();
  const [sheet, setSheet] = useState<SettingsSheet>();

  const openPromotion = () => {
    logEvent(actionEvent(SettingsEvents.SELECT_PROFILE_PROMOTE_CODE));
    setSheet('promotion');
  };
  useOpenLinkedScreen(openPromotion);
  // Preloads the bank accounts for the flows that start here.
  useResources(resources.bankAccounts);
  const { account, user, features, currencies, gateways, rewards } = resources;
  const loadState = useResources(account, user, features, currencies, gateways, rewards);
  useFocusEffect(() => {
    refreshConfig();
    dispatch(opsReset());
  });

  const open = (name: RouteName, event?: string, params?: object) => () => {
    if (event) logEvent(actionEvent(event));
    openRoute({ name, params });
  };
  const openPage = (address: string, event?: string) => () => {
    if (event) logEvent(actionEvent(event));
    Linking.openURL(address).catch(() => undefined);
  };
  const openCvu = () => {
    logEvent(actionEvent(SettingsEvents.SELECT_PROFILE_CVU));
    dispatch(requireValidation('full', () => navigationService.navigate('CvuInfo', { fromProfile: true })));
  };
  const openUsdAccount = () => {
    logEvent(actionEvent(SettingsEvents.SELECT_PROFILE_DEPOSIT_USD_ACCOUNT));
    if (facts.hasUsdAccount) validateAndNavigateBankAccount();
    else setSheet('beta');
  };
  const openReferrals = () => {
    open('Referrals', SettingsEvents.SELECT_PROFILE_REFERRALS)();
    EventsManager.getEvents()?.open_referrals('settings');
  };

  /** What each row does when pressed. Rows that are missing here have a control of their own. */
  const press: Partial<Record<RowName, () => void>> = {
    'account-state': open('AccountState'),
    'personal-data': open('SettingsPersonalData', SettingsEvents.SELECT_PROFILE_PERSONAL_DATA),
    cvu: openCvu,
    'savings-account': () => dispatch(requireValidation('full', openUsdAccount)),
    'change-password': open('ChangePasswordSteps', SettingsEvents.SELECT_PROFILE_CHANGE_PASSWORD),
    'bank-accounts': open('AccountsList', SettingsEvents.SELECT_PROFILE_BANK_ACCOUNT),
    'tax-payer': open('RegTaxPayer', SettingsEvents.SELECT_PROFILE_AFIP_CONDITION),
    limits: open('Limits', SettingsEvents.SELECT_PROFILE_LIMITS),
    generator: open('TokenGenerator', SettingsEvents.SELECT_PROFILE_SECURITY, { fromSettings: true }),
    'prooft-of-reserves': () => {
      logEvent(actionEvent(SettingsEvents.SELECT_PROFILE_PROOF_OF_RESERVE));
      setSheet('reserves');
    },
    unlock: open('UnlockSettings'),
    '2fa': open('ListMethods2fa'),
    referrals: openReferrals,
    promo: openPromotion,
    help: openPage(HELP_BY_COUNTRY(facts.country)),
    terms: openPage(ACCOUNT_TERMS_BY_COUNTRY(facts.country), SettingsEvents.SELECT_PROFILE_TYC),
    ticket: open('SupportSubmitTicket', SettingsEvents.SELECT_PROFILE_SUPPORT),
    disassociate: open('SettingsDisassociateAccount', SettingsEvents.SELECT_PROFILE_ELIMINATE),
  };

  return {
    facts,
    /** Whether some rows may be missing, because the data that decides about them couldn't be loaded. */
    isIncomplete: loadState.state === 'error',
    readFacts: loadState.retry,
    press,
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
