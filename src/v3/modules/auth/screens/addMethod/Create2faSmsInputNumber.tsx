import { type Theme, useExclusivePress, useThemeAwareObject } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { PhoneInput } from '@/components/inputs/PhoneInput';
import { phoneCountryRows } from '@/components/inputs/phoneCountryRows';
import { toInternationalNumber } from '@/lib/core/phoneNumbers';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { accountCountrySelector } from '@/store/selectors';
import { FormPage } from '../../components/FormPage';
import { confirmCreate } from '../../services/secondFactor/confirmCreate';
import { MethodTypes } from '../../services/secondFactor/methodTypes';

/** Screen that asks for the phone number to which codes are sent by text message. */
export default function Create2faSmsInputNumber() {
  const { t, i18n } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  useResources(resources.account);
  const accountCountry = useSelector(accountCountrySelector);
  const [countries] = useState(() => phoneCountryRows(i18n.language));
  const findCountry = (wanted?: string) => countries.find(({ code }) => code === wanted);
  const [selectedCode, setSelectedCode] = useState<string>();
  // The account may be loaded only after this screen has opened. With another country's calling code, the codes
  // would go to a stranger.
  const country = findCountry(selectedCode ?? accountCountry) ?? findCountry('AR');
  const [phone, setPhone] = useState('');
  const [isBusy, setBusy] = useState(false);
  /** In international format. Undefined while the typed number is invalid. */
  const number = country && toInternationalNumber(country, phone);

  useEffect(() => {
    logEvent(viewEvent('view_2fa_sms_phone'));
  }, []);

  const { run: handleContinue } = useExclusivePress(async () => {
    if (!number) return;
    setBusy(true);
    await confirmCreate({ method: MethodTypes.SMS, number, successNavigation: 'Create2faConfirmCode' });
    setBusy(false);
    logEvent(actionEvent('select_2fa_sms_phone_continue'));
  });

  return (
    <FormPage
      title={t('create_2fa_sms_input_number_title')}
      subtitle={t('create_2fa_sms_input_number_subtitle')}
      buttonText={t('create_2fa_sms_input_number_button')}
      canContinue={number !== undefined}
      onContinue={handleContinue}
      buttonTestId="btn-send-code"
      isBusy={isBusy}
    >
      <View style={styles.field}>
        <PhoneInput
          data={[countries]}
          sectionTitles={[t('choose_your_country')]}
          selectedCountry={country}
          onChangeCountry={({ code }) => setSelectedCode(code)}
          phone={phone}
          onChangePhone={setPhone}
          success={Boolean(number)}
          onSubmitEditing={handleContinue}
        />
      </View>
    </FormPage>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    field: { width: '100%', borderBottomWidth: 1, borderBottomColor: theme.stroke.neutralLight },
  });
