import { Alert, Loader, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Linking, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { getCountries } from '@/api/actions/countriesActions';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { PermissionUserDataModal } from '@/components/identity/PermissionUserDataModal';
import { LoadError } from '@/components/LoadError';
import type { StepPageProps } from '@/components/ProgressSteps';
import { Step } from '@/components/Step';
import { Agreement, PageLink } from '@/components/selection/Agreement';
import { CustomSelector } from '@/components/selection/CustomSelector';
import { getFlagEmoji } from '@/lib/core/countryNames';
import { termsByCountry } from '@/lib/core/terms';
import { getDeviceLocales } from '@/platform/locale';
import type { RootState } from '@/store/rootReducer';
import type { Place } from '@/store/slices/countries';
import { useAppDispatch } from '@/store/useAppDispatch';
import { saveData } from '../../services/registerActions';

const optionEvent = (params: Record<string, string>) => actionEvent('select_access_signup_option', params);
const tycEvent = (option: string) => actionEvent('select_signup_country_tyc', { option });

const toOption = ({ code, name }: Place) => ({ code, text: `${getFlagEmoji(code)}  ${name}` });

/** Last step of the sign-up: country of residence and consent to the terms. Its button sends the sign-up. */
export function CountryStep({ onPressNext }: StepPageProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const countries = useSelector((state: RootState) => state.countries);
  const {
    country,
    terms = false,
    privacy = false,
  } = useSelector((state: RootState) => state.register.stored);
  const [isSending, setSending] = useState(false);

  const [deviceCountry = ''] = getDeviceLocales().map(({ countryCode }) => countryCode);
  const options = (countries.data?.first_countries ?? []).map(toOption);
  const selectedOption = options.find(({ code }) => code === (country || deviceCountry));
  // Undefined if the phone's country isn't served. The sign-up can be sent without one.
  const selectedCode = selectedOption?.code;
  const isError = !countries.fetched && !countries.fetching && countries.error !== null;

  useEffect(() => {
    dispatch(getCountries());
  }, [dispatch]);
  useEffect(() => {
    if (selectedCode) dispatch(saveData({ country: selectedCode }));
  }, [dispatch, selectedCode]);
  const logView = useEffectEvent(() => {
    if (countries.fetched) logEvent(viewEvent('view_signup_country'));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: logs once the countries are loaded.
  useEffect(() => logView(), [countries.fetched]);

  const openTerms = () => {
    logEvent(tycEvent('tyc_personal_information'));
    Linking.openURL(termsByCountry(selectedCode ?? deviceCountry)).catch(() => undefined);
  };
  const handleSelectCountry = ({ code }: { code: string }) => {
    logEvent(tycEvent('tyc_age'));
    dispatch(saveData({ country: code }));
  };
  const handleChangeTerms = (isAgreed: boolean) => {
    logEvent(optionEvent({ step: 'tyc', tyc_id: 'terms and conditions', option: 'check' }));
    dispatch(saveData({ terms: isAgreed }));
  };
  const handleChangePrivacy = (isAgreed: boolean) => {
    logEvent(optionEvent({ step: 'tyc', tyc_id: 'privacy politics', option: 'check' }));
    dispatch(saveData({ privacy: isAgreed }));
  };
  const handleContinue = () => {
    logEvent(actionEvent('select_signup_country_continue'));
    setSending(true);
    onPressNext();
  };

  if (isError) return <LoadError onRetry={() => dispatch(getCountries())} />;
  if (isSending || !countries.fetched) return <Loader />;
  return (
    <Step
      title={t('choose_nationality')}
      buttonTitle={t('continue')}
      buttonDisabled={!terms || !privacy}
      onPressNext={handleContinue}
      primaryButtonTestId="continue-country"
    >
      <CustomSelector
        data={[options]}
        sectionTitles={[t('choose_your_country')]}
        selected={selectedOption}
        label={t('country')}
        titleAlign="Left"
        onTouchPicker={() => logEvent(optionEvent({ step: 'select_country', option: 'list' }))}
        onSelect={handleSelectCountry}
      />
      {selectedCode === 'BR' && (
        <Alert
          titleText={t('registry_country_brasil_check_text')}
          numberOfLinesForTitle={3}
          hideClose
          widthAlert="100%"
          style={styles.notice}
        />
      )}
      <Agreement
        testID="terms-checkbox"
        label={`${t('im_older_than_18_and')} ${t('terms_and_conditions')}`}
        agreed={terms}
        onChange={handleChangeTerms}
      >
        <TextView {...labelProps}>
          {`${t('im_older_than_18_and')} `}
          <PageLink onPress={openTerms}>{t('terms_and_conditions')}</PageLink>
        </TextView>
      </Agreement>
      <Agreement
        testID="privacy-checkbox"
        label={[
          t('register_personal_data_law_checkbox'),
          t('register_notice_of_privacy'),
          t('register_and'),
          t('register_personal_data_processing_policy'),
        ].join(' ')}
        agreed={privacy}
        onChange={handleChangePrivacy}
      >
        <TextView {...labelProps}>
          {`${t('register_personal_data_law_checkbox')} `}
          <PageLink onPress={openTerms}>{t('register_notice_of_privacy')}</PageLink>
          {` ${t('register_and')} `}
          <PageLink onPress={openTerms}>{t('register_personal_data_processing_policy')}</PageLink>
        </TextView>
      </Agreement>
      <PermissionUserDataModal origin="REGISTER_COUNTRY" customClose={() => undefined} />
    </Step>
  );
}

const styles = StyleSheet.create({
  notice: { marginTop: Spacing.space16V },
  words: { flex: 1 },
});

const labelProps = { fontSize: 'BodyM', textAlign: 'Left', style: styles.words } as const;
