import { Loader, NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { PhoneInput } from '@/components/inputs/PhoneInput';
import { Layout } from '@/components/Layout';
import { flagOf, internationalNumber, phoneCountries } from '../../services/phoneNumbers';
import { confirmCreate } from '../../services/secondFactor/confirmCreate';
import { MethodTypes } from '../../services/secondFactor/methodTypes';

const countries = phoneCountries.map((country) => ({
  ...country,
  text: `${flagOf(country.code)}  ${country.name} (${country.callingCode})`,
}));
const argentina = countries.find(({ code }) => code === 'AR');

/** Where the codes by text message will go. */
export default function Create2faSmsInputNumber() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const [country, setCountry] = useState(argentina);
  const [typed, setTyped] = useState('');
  const [busy, setBusy] = useState(false);
  const number = country && internationalNumber(country, typed);
  useEffect(() => {
    logEvent(viewEvent('view_2fa_sms_phone'));
  }, []);

  const proceed = async () => {
    if (!number) return;
    setBusy(true);
    await confirmCreate({ method: MethodTypes.SMS, number, successNavigation: 'Create2faConfirmCode' });
    setBusy(false);
    logEvent(actionEvent('select_2fa_sms_phone_continue'));
  };

  if (busy) return <Loader />;
  return (
    <Layout
      showBack={false}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('create_2fa_sms_input_number_button')}
          disabled={!number}
          onPress={proceed}
          testID="btn-send-code"
        />
      }
    >
      <TextView fontType="Bold" fontSize="HeadelineM" nativeProps={{ accessibilityRole: 'header' }}>
        {t('create_2fa_sms_input_number_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.subtitle}>
        {t('create_2fa_sms_input_number_subtitle')}
      </TextView>
      <View style={styles.field}>
        <PhoneInput
          data={[countries]}
          sectionTitles={[t('choose_your_country')]}
          selectedCountry={country}
          onChangeCountry={setCountry}
          phone={typed}
          onChangePhone={setTyped}
          success={Boolean(number)}
          onSubmitEditing={proceed}
        />
      </View>
    </Layout>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    subtitle: { marginTop: Spacing.space8V, marginBottom: Spacing.space24V },
    field: { width: '100%', borderBottomWidth: 1, borderBottomColor: theme.stroke.neutralLight },
  });
