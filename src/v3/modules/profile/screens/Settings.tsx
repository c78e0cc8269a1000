import { BottomSheet, Chip, NorvelaButton, Spacing, Switch, TextView, useTheme } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { ZeltoQuessaChip } from '@/assets/drawings/quessa';
import { CurrencySelector } from '@/components/currencies/CurrencySelector';
import { DepositCurrencySelector } from '@/components/currencies/DepositCurrencySelector';
import { DepositCurrencySelectorSource } from '@/components/currencies/depositCurrencyContext';
import {
  DepositCurrencySelectorEvents,
  DepositCurrencySelectorEventsParams,
} from '@/components/currencies/depositCurrencyEvents';
import { Layout } from '@/components/Layout';
import { LoadError } from '@/components/LoadError';
import { CancelConfirmation } from '@/components/modals/CancelConfirmation';
import { QuessaRow } from '@/components/QuessaRow';
import { device } from '@/platform/device';
import { useRemoteValueBoolean } from '@/platform/useRemoteValueBoolean';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector, quessaSelector } from '@/store/selectors';
import { BetaRequestBottomSheet } from '../components/BetaRequestBottomSheet';
import { ButtonRowSettings } from '../components/ButtonRowSettings';
import { LanguageSelector } from '../components/LanguageSelector';
import { ProfileCard } from '../components/ProfileCard';
import { SettingsPromotionsModal } from '../components/SettingsPromotionsModal';
import { TagBanner } from '../components/TagBanner';
import { SettingsEvents } from '../services/settingsEvents';
import { type ControlRowName, getVisibleRows, hasPromotions, type RowName } from '../settingsModel';
import { useSettings } from '../useSettings';

/** Profile screen: the customer's account, preferences, security settings and help. */
export default function Settings() {
  const { t } = useTranslation();
  const { conditions, isIncomplete, retry, getPressHandler, sheet, openSheet, closeSheet, logOut } =
    useSettings();
  const isPremium = useSelector(accountDataSelector)?.is_otc_account;
  const hasExecutive = Boolean(useSelector(quessaSelector).executive);

  const renderGroup = (name: keyof typeof GROUP_TITLES) => (
    <>
      <TextView
        fontSize="SubheadlineM"
        textColor="neutralLight"
        textAlign="Left"
        style={styles.groupTitle}
        isHeading
      >
        {t(GROUP_TITLES[name])}
      </TextView>
      {getVisibleRows(name, conditions).map((row) => (
        <ButtonRowSettings
          key={row.titleKey}
          title={t(row.titleKey)}
          icon={row.icon}
          testID={`btn-settings-${row.name}`}
          onPress={getPressHandler(row)}
        >
          {rowEnds[row.name]}
        </ButtonRowSettings>
      ))}
    </>
  );

  return (
    <>
      <Layout showBack={false} mainContainerStyle={styles.page}>
        <View style={styles.header}>
          <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
            {t('profile')}
          </TextView>
          {isPremium && hasExecutive && <ZeltoQuessaChip />}
        </View>
        <ProfileCard />
        <QuessaRow />
        <TagBanner />
        {isIncomplete && <LoadError onRetry={retry} reason={t('profile_incomplete')} />}
        {renderGroup('account')}
        {renderGroup('preferences')}
        {renderGroup('security')}
        {renderGroup('general')}
        <View style={styles.logout}>
          <ButtonRowSettings
            isWarning
            title={t('disassociate_account')}
            icon="Logout"
            testID="btn-settings-logout"
            onPress={() => openSheet('logout')}
          />
        </View>
        <TextView fontSize="BodyS" textColor="neutralLight" style={styles.version}>
          {t('app_version', { version: device.getDeviceVersion() })}
        </TextView>
      </Layout>
      <CancelConfirmation
        isModalVisible={sheet === 'logout'}
        toggleModal={closeSheet}
        message={t('disassociate_account')}
        subtitle={t('disassociate_account_description')}
        no_answer={t('disassociate_account')}
        no_answer_testID="btn-confirm-logout"
        onCancel={logOut}
        yes_answer={t('cancel')}
      />
      <SettingsPromotionsModal
        // A notice can ask for the dialog in a country without promotions.
        isModalVisible={sheet === 'promotion' && hasPromotions(conditions)}
        toggleModal={closeSheet}
      />
      <ReservesSheet isOpen={sheet === 'reserves'} onClose={closeSheet} />
      <BetaRequestBottomSheet show={sheet === 'beta'} onClose={closeSheet} />
    </>
  );
}

const GROUP_TITLES = {
  account: 'profile_settings',
  preferences: 'preferences',
  security: 'security',
  general: 'general',
} as const;

/** Badges and controls at the end of the rows, by row name. */
const rowEnds: Record<ControlRowName, ReactNode> & Partial<Record<RowName, ReactNode>> = {
  'savings-account': <NewChip />,
  'deposit-currency': (
    <DepositCurrencySelector
      type="dropDown"
      source={DepositCurrencySelectorSource.Profile}
      onSelectedCurrency={({ currency }) =>
        logEvent(
          actionEvent(DepositCurrencySelectorEvents.SelectProfileDepositCurrency, {
            [DepositCurrencySelectorEventsParams.CurrencySelect]: currency,
          }),
        )
      }
    />
  ),
  'reference-currency': (
    <CurrencySelector testID="balance-dropdown" event={SettingsEvents.SELECT_PROFILE_REFERENCE_CURRENCY} />
  ),
  limits: <LimitsBadge />,
  language: <LanguageSelector />,
  'dark-mode': <ThemeSwitch />,
  unlock: <UnlockMethod />,
};

function NewChip() {
  const { t } = useTranslation();
  return <Chip size="Small" status="Info" emoji="🔥" title={t('bank_account_usd_settings_new')} />;
}

function LimitsBadge() {
  const { t } = useTranslation();
  const isNew = useRemoteValueBoolean('limitsNewBadge');
  return isNew ? <Chip size="Small" status="Info" title={t('badge_new')} /> : null;
}

function ThemeSwitch() {
  const { t } = useTranslation();
  const { themeType, setCurrentTheme } = useTheme();
  return (
    <Switch
      aria-label={t('profile_dark_mode_row_title')}
      testID="switch-dark-mode"
      defaultValue={themeType === 'dark'}
      onValueChange={(isDark) => setCurrentTheme?.(isDark ? 'dark' : 'light')}
    />
  );
}

/** Translation keys of the methods to unlock the application. */
const UNLOCK_METHODS: Readonly<Record<string, string>> = {
  pin: 'pin',
  touchid: 'touchid',
  faceid: 'faceid',
  biometrics: 'biometrics',
};

function UnlockMethod() {
  const { t } = useTranslation();
  const { method, credentials } = useSelector((state: RootState) => state.biometry);
  const methodKey = credentials ? UNLOCK_METHODS[method ?? 'pin'] : undefined;
  return (
    <TextView fontSize="BodyM" textColor="neutralLight">
      {t(methodKey ?? 'no')}
    </TextView>
  );
}

function ReservesSheet({ isOpen, onClose }: { isOpen: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  const title = t('settings-modal-proof-of-reserves-title');
  return (
    <BottomSheet show={isOpen} onClose={onClose} title={title}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.reserves}>
        {t('settings-modal-proof-of-reserves-subtitle')}
      </TextView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('settings-modal-proof-of-reserves-button-title')}
        onPress={onClose}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'stretch', paddingBottom: Spacing.space24V },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space8H,
    marginVertical: Spacing.space24V,
  },
  groupTitle: { marginTop: Spacing.space32V, marginBottom: Spacing.space8V },
  logout: { marginTop: Spacing.space24V },
  version: { marginTop: Spacing.space16V },
  reserves: { marginBottom: Spacing.space24V },
});
