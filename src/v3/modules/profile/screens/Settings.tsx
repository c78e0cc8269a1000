import { NorvelaButton, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { changeLanguage } from '@/i18n/i18n';
import type { RootState } from '@/store/rootReducer';
import { AccountLinks } from '../components/AccountLinks';
import { ChoiceRow } from '../components/ChoiceRow';
import { LinkRow } from '../components/LinkRow';

const LANGUAGES = [
  { value: 'es', label: 'Español' },
  { value: 'en', label: 'English' },
  { value: 'pt', label: 'Português' },
];

/** The account on this device: whose it is, how the application speaks and looks, and the way out. */
export default function Settings() {
  const { t, i18n } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { themeType, setCurrentTheme } = useTheme();
  const account = useSelector((state: RootState) => state.account);
  const email = useSelector((state: RootState) => state.user.data?.email ?? state.login.username);
  const { first_name, last_name, country } = account.data;
  const name = [first_name, last_name].filter(Boolean).join(' ');

  return (
    <Layout showBack={false}>
      <View style={styles.who} testID="home">
        <TextView
          fontType="Bold"
          fontSize="HeadlineL"
          textAlign="Left"
          nativeProps={{ accessibilityRole: 'header' }}
        >
          {name || email}
        </TextView>
        {name ? (
          <TextView fontSize="BodyM" textColor="neutralDark" textAlign="Left">
            {email}
          </TextView>
        ) : null}
      </View>
      <ChoiceRow
        label={t('language')}
        options={LANGUAGES}
        value={i18n.language.slice(0, 2)}
        onChange={(language) => changeLanguage(language, country || account.deviceCountry)}
      />
      <ChoiceRow
        label={t('settings_theme')}
        options={[
          { value: 'light', label: t('settings_theme_light') },
          { value: 'dark', label: t('settings_theme_dark') },
        ]}
        value={themeType}
        onChange={(type) => setCurrentTheme?.(type === 'dark' ? 'dark' : 'light')}
      />
      <View style={styles.security}>
        <TextView fontType="Bold" fontSize="SubheadlineM" textAlign="Left">
          {t('security')}
        </TextView>
        <LinkRow
          icon="Person"
          label={t('personal_data')}
          testID="btn-settings-personal-data"
          onPress={() => navigationService.navigate('SettingsPersonalData')}
        />
        <LinkRow
          icon="Key"
          label={t('change_password')}
          testID="btn-settings-change-password"
          onPress={() => navigationService.navigate('ChangePasswordSteps')}
        />
        <LinkRow
          icon="Lock"
          label={t('modify_your_pin')}
          testID="btn-settings-unlock"
          onPress={() => navigationService.navigate('ModifyPin')}
        />
        <LinkRow
          icon="Hashtag"
          label={t('double_authentication_factor')}
          testID="btn-settings-2fa"
          onPress={() => navigationService.navigate('ListMethods2fa')}
        />
      </View>
      <AccountLinks />
      <View style={styles.actions}>
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('change_user')}
          onPress={() => navigationService.navigate('ChangeUser')}
        />
      </View>
    </Layout>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    who: {
      width: '100%',
      gap: Spacing.space4V,
      paddingVertical: Spacing.space24V,
      marginBottom: Spacing.space12V,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: theme.stroke.neutralLighter,
    },
    security: { width: '100%', marginTop: Spacing.space24V },
    actions: { width: '100%', marginTop: Spacing.space24V },
  });
