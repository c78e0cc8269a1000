import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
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
import { Unloaded } from '@/components/Unloaded';
import { flagOf, listCountries } from '@/lib/core/countryTable';
import { validatePhoneNumber } from '@/lib/core/validators';
import { StepLoader } from '../../components/StepLoader';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { VALIDATION_EVENTS } from '../../services/events';
import { fullNumber, nationalDigits, nationalNumber } from '../../services/phone';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_PHONE, SELECT_KYC_PHONE_CONTINUE } = VALIDATION_EVENTS.PHONE_VERIFICATION;

const listPhoneCountries = (language: string) =>
  listCountries(language).map(({ code, name, callingCode }) => ({
    image: <TextView fontSize="SubheadlineL">{flagOf(code)}</TextView>,
    text: `${name} (${callingCode})`,
    callingCode,
    country: code,
  }));

/** The number to which the code goes. It serves as a second factor later. */
export function PhoneVerification({
  t,
  account,
  countries,
  validation,
  dispatch,
  onPressNext,
  putAccountValidation,
  setLoading,
  fieldErrors,
  forgetError,
}: StepProps) {
  const { i18n } = useTranslation();
  const themed = useThemeAwareObject(createStyles);
  const { data, stored } = validation;
  const [everywhere] = useState(() => listPhoneCountries(i18n.language));
  const [country, setCountry] = useState(
    () => stored.phoneCountry ?? (typeof data?.country === 'string' ? data.country : account.data.country),
  );
  const [phone, setPhone] = useState(() => nationalNumber(data?.phone || stored.phone, country));

  const load = () => {
    dispatch(getCountries());
  };
  const open = useEffectEvent(() => {
    if (!countries.fetched) load();
    logEvent(VIEW_KYC_PHONE);
  });
  useEffect(() => open(), []);

  if (!countries.fetched) {
    return countries.fetching || countries.error === null ? (
      <StepLoader isFirst />
    ) : (
      <Unloaded onRetry={load} />
    );
  }
  const served = countries.data?.first_countries.map(({ code }) => code) ?? [];
  const selected = everywhere.find((entry) => entry.country === country);
  const national = nationalDigits(phone, selected?.callingCode);
  const error = validatePhoneNumber(!/\D/.test(national) && national, t('phone_error'));

  const send = async () => {
    if (error || !selected) return;
    setLoading(true);
    const number = fullNumber(phone, selected);
    dispatch(storePhone({ phone: number, phoneCountry: selected.country }));
    const saved = await putAccountValidation({ phone: number }, 'phone', 'phone_verification');
    setLoading(false);
    if (!saved) return;
    logEvent(SELECT_KYC_PHONE_CONTINUE);
    onPressNext();
  };
  return (
    <ValidationStepLayout
      title={t('we_are_going_to_send_a_message')}
      buttonTitle={t('continue')}
      buttonDisabled={Boolean(error) || !selected}
      onPressNext={send}
    >
      <View style={styles.notice}>
        <Image source={pushIcon} alt="" resizeMode="contain" style={styles.icon} />
        <TextView fontSize="BodyM" textColor="neutralDark" textAlign="Left" style={styles.text}>
          {t('phone_verification_alert')}
        </TextView>
      </View>
      <View style={themed.field}>
        <PhoneInput
          data={[everywhere.filter((entry) => served.includes(entry.country)), everywhere]}
          sectionTitles={[t('choose_your_country'), t('other_countries')]}
          selectedCountry={selected}
          onChangeCountry={(chosen) => setCountry(chosen.country)}
          phone={phone}
          onChangePhone={(typed) => {
            forgetError('phone');
            setPhone(typed);
          }}
          label={t('phone_input')}
          placeholder={t('phone_input_placeholder')}
          errorText={error ?? fieldErrors.phone ?? ''}
          success={!error}
          onSubmitEditing={send}
        />
      </View>
      <PermissionUserDataModal
        origin="KYC_PHONE_VALIDATION"
        modalPersist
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
