import { Spacing, TextView } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { Linking, StyleSheet, View } from 'react-native';
import { getAccountData, setAccountCountry } from '@/api/actions/accountActions';
import { getFeatures } from '@/api/actions/featuresActions';
import { getProvinces } from '@/api/actions/provincesActions';
import { getMethods } from '@/api/actions/secondFactorMethodsActions';
import { segmentSetup } from '@/app/shared/analytics';
import { Agreement, PageLink } from '@/components/selection/Agreement';
import { termsByCountry } from '@/lib/core/terms';
import { reloadChanged } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import { ChoiceField } from '../../components/ChoiceField';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { toCountryOptions } from '../../services/countryOptions';
import { VALIDATION_EVENTS } from '../../services/events';
import type { StepProps } from '../../services/wizardTypes';

const { VIEW_KYC_ACTIVATE_COUNTRY, SELECT_KYC_ACTIVATE_COUNTRY_TYC } = VALIDATION_EVENTS.SELECT_COUNTRY;

type Dependencies = Pick<StepProps, 'account' | 'countries' | 'dispatch' | 'setLoading'>;

function useSelectCountry({ account, countries, dispatch, setLoading }: Dependencies) {
  const accountCountry = account.data.country ?? '';
  // Undefined until the customer selects a country. Until then the account's country is selected, which may
  // load only after this step has opened.
  const [country, setCountry] = useState<string>();
  const selected = country ?? accountCountry;
  const [terms, setTerms] = useState(false);
  const [personalDataLaw, setPersonalDataLaw] = useState(false);

  /**
   * Reloads everything that depends on the country. Waits until the account is loaded, because the validation
   * that starts next changes the account too.
   */
  const reloadCountryData = async () => {
    await dispatch(getAccountData(true));
    const { pairs, currencies, rates, charts, gateways, limits } = resources;
    reloadChanged(pairs, currencies, rates, charts, gateways, limits);
    dispatch(getMethods());
    dispatch(getProvinces(selected));
    dispatch(getFeatures());
  };

  /** Saves the selected country if it differs from the account's. Resolves to false if saving failed. */
  const onSubmit = async (): Promise<boolean> => {
    if (selected === accountCountry) return true;
    setLoading(true);
    const outcome = await dispatch(setAccountCountry({ country: selected }));
    const isSaved = outcome.status === 'done';
    if (isSaved) await reloadCountryData();
    setLoading(false);
    return isSaved;
  };
  return {
    getters: {
      terms,
      personalDataLaw,
      selected,
      termsLink: termsByCountry(selected),
      mappedCountries: toCountryOptions(countries.data?.first_countries),
    },
    setters: { setCountry, setTerms, setPersonalDataLaw, onSubmit },
  };
}

const trackAgreement = (option: string) => segmentSetup.track(SELECT_KYC_ACTIVATE_COUNTRY_TYC, { option });

/**
 * Step in which the customer accepts the terms and chooses a country. The country decides which steps follow.
 */
export function CountrySchema(props: StepProps) {
  const { t, onPressNext } = props;
  const { getters, setters } = useSelectCountry(props);
  const { selected, mappedCountries } = getters;
  useEffect(() => {
    segmentSetup.screen(VIEW_KYC_ACTIVATE_COUNTRY);
  }, []);

  const openTerms = () => {
    Linking.openURL(getters.termsLink).catch(() => undefined);
  };
  const handleNext = async () => {
    // If saving failed, the step stays open for another try, because the country can't be changed once the
    // validation has started.
    const isSaved = await setters.onSubmit();
    if (isSaved) onPressNext(selected);
  };
  return (
    <ValidationStepLayout
      title={t('choose_country_schema')}
      buttonTitle={t('continue')}
      buttonDisabled={!selected || !getters.terms || !getters.personalDataLaw}
      onPressNext={handleNext}
    >
      <View style={styles.country}>
        <ChoiceField
          label={t('country')}
          listTitle={t('choose_your_country')}
          testID="choose-country"
          options={mappedCountries}
          selected={mappedCountries.find(({ country }) => country === selected)}
          onSelect={({ country }) => setters.setCountry(country)}
        />
      </View>
      <Agreement
        testID="check-terms"
        agreed={getters.terms}
        label={t('validation_select_country_terms') + t('validation_select_country_terms_bold')}
        onChange={(agreed) => {
          if (agreed) trackAgreement('tyc_age');
          setters.setTerms(agreed);
        }}
      >
        <TextView fontSize="BodyM" textAlign="Left" style={styles.words}>
          {t('validation_select_country_terms')}
          <PageLink onPress={openTerms}>{t('validation_select_country_terms_bold')}</PageLink>
        </TextView>
      </Agreement>
      <Agreement
        testID="check-law"
        agreed={getters.personalDataLaw}
        label={t('validation_select_country_law') + t('validation_select_country_law_bold')}
        onChange={(agreed) => {
          if (agreed) trackAgreement('tyc_personal_information');
          setters.setPersonalDataLaw(agreed);
        }}
      >
        <TextView fontSize="BodyM" textAlign="Left" style={styles.words}>
          {t('validation_select_country_law')}
          <PageLink onPress={openTerms}>{t('validation_select_country_law_bold')}</PageLink>
        </TextView>
      </Agreement>
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  country: { marginTop: Spacing.space24V, marginBottom: Spacing.space12V },
  words: { flex: 1 },
});
