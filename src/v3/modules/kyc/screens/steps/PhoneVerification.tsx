import { Spacing, TextView, type Theme, useExclusivePress, useThemeAwareObject } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { getCountries } from '@/api/actions/countriesActions';
import { setPhone as storePhone } from '@/api/actions/validationActions';
import { logEvent } from '@/app/shared/analytics';
import { openScreen } from '@/app/shared/navigation';
import { pushIcon } from '@/assets/bitmaps/security';
import { PermissionUserDataModal } from '@/components/identity/PermissionUserDataModal';
import { PhoneInput } from '@/components/inputs/PhoneInput';
import { phoneCountryRows } from '@/components/inputs/phoneCountryRows';
import { LoadError } from '@/components/LoadError';
import { findCountryByNumber, removeCallingCode, toAnyInternationalNumber } from '@/lib/core/phoneNumbers';
import { StepLoader } from '../../components/StepLoader';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS } from '../../services/events';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_PHONE, SELECT_KYC_PHONE_CONTINUE } = VALIDATION_EVENTS.PHONE_VERIFICATION;

/** Step to enter a phone number, to which a code is sent. The number can later serve as a second factor. */
export function PhoneVerification({
  t,
  account,
  countries,
  validation,
  dispatch,
  saveTypedAnswers,
  onPressNext,
  putAccountValidation,
  setLoading,
  fieldErrors,
  clearErrors,
}: StepProps) {
  const { i18n } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  const { data, stored, typed } = validation;
  const [allCountries] = useState(() => phoneCountryRows(i18n.language));
  const initialPhone = String(typed.phone ?? data?.phone ?? stored.phone ?? '');
  const [country, setCountry] = useState(() => {
    const savedCountryCode = [typed.phoneCountry, stored.phoneCountry, data?.country].find(
      (code) => typeof code === 'string',
    );
    return findCountryByNumber(allCountries, initialPhone, savedCountryCode ?? account.data.country);
  });
  const [phone, setPhone] = useState(() => removeCallingCode(initialPhone, country));

  const loadCountries = () => {
    dispatch(getCountries());
  };
  const onMount = useEffectEvent(() => {
    if (!countries.fetched) loadCountries();
    logEvent(VIEW_KYC_PHONE);
  });
  useEffect(() => onMount(), []);

  const servedCodes = countries.data?.first_countries.map(({ code }) => code) ?? [];
  /** Undefined while the phone number is invalid. */
  const fullNumber = country && toAnyInternationalNumber(country, phone);

  const changePhone = (phoneCountry: typeof country, number: string) => {
    setCountry(phoneCountry);
    setPhone(number);
    saveTypedAnswers({ phone: number, phoneCountry: phoneCountry?.code });
  };
  const { run: send } = useExclusivePress(async () => {
    if (!fullNumber) return;
    setLoading(true);
    const savedRecord = await putAccountValidation({ phone: fullNumber }, 'phone', 'phone_verification');
    setLoading(false);
    if (!savedRecord) return;
    dispatch(storePhone({ phone: fullNumber, phoneCountry: country.code }));
    logEvent(SELECT_KYC_PHONE_CONTINUE);
    onPressNext();
  });

  if (!countries.fetched) {
    const isError = !countries.fetching && countries.error !== null;
    return isError ? <LoadError onRetry={loadCountries} /> : <StepLoader isFirst />;
  }
  return (
    <ValidationStepLayout
      title={t('we_are_going_to_send_a_message')}
      buttonTitle={t('continue')}
      buttonDisabled={!fullNumber}
      onPressNext={send}
    >
      <View style={styles.notice}>
        <Image source={pushIcon} alt="" resizeMode="contain" style={styles.icon} />
        <TextView fontSize="BodyM" textColor="neutralDark" textAlign="Left" style={styles.text}>
          {t('phone_verification_alert')}
        </TextView>
      </View>
      <View style={themedStyles.field}>
        <PhoneInput
          data={[allCountries.filter(({ code }) => servedCodes.includes(code)), allCountries]}
          sectionTitles={[t('choose_your_country'), t('other_countries')]}
          selectedCountry={country}
          onChangeCountry={(selected) => changePhone(selected, phone)}
          phone={phone}
          onChangePhone={(number) => {
            clearErrors('phone');
            changePhone(country, number);
          }}
          label={t('phone_input')}
          placeholder={t('phone_input_placeholder')}
          errorText={fullNumber ? (fieldErrors.phone ?? '') : t('phone_error')}
          success={Boolean(fullNumber)}
          onSubmitEditing={send}
        />
      </View>
      <PermissionUserDataModal
        origin="KYC_PHONE_VALIDATION"
        modalPersist
        isIdentityCheck
        customClose={() => openScreen('Dashboard')}
      />
    </ValidationStepLayout>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ field: { borderBottomWidth: 1, borderBottomColor: theme.stroke.neutralLight } });

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: Spacing.space12V,
    marginBottom: Spacing.space12V,
  },
  icon: { width: 28, height: 28 },
  text: { flex: 1 },
});
