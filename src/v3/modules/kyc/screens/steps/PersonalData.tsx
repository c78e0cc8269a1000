import { combineRetries } from '@zelto/core-library';
import { Spacing, TextView, useExclusivePress } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, View } from 'react-native';
import { getCountries } from '@/api/actions/countriesActions';
import {
  getIdTypes,
  getMaritalOptions,
  updateValidationTermsAndConditions,
} from '@/api/actions/validationActions';
import { segmentSetup } from '@/app/shared/analytics';
import { LoadError } from '@/components/LoadError';
import { Agreement } from '@/components/selection/Agreement';
import { GENDER_OPTIONS } from '@/store/constants/identity';
import { ChoiceField } from '../../components/ChoiceField';
import { FormField } from '../../components/FormField';
import { ValidationStepLayout } from '../../components/ValidationStepLayout';
import { allCountryOptions, countryOptions } from '../../services/countryOptions';
import { VALIDATION_EVENTS } from '../../services/events';
import {
  cleanDocumentNumber,
  getInputsData,
  hasErrors,
  type InputData,
  isDate,
  personalDataBody,
  withValue,
} from '../../services/formModel';
import { ENABLED_TERMS_AND_CONDITIONS_BY_COUNTRY } from '../../services/inputTables';
import { getInputsDataBySchema } from '../../services/schemas';
import { useFocusChain } from '../../services/useFocusChain';
import { useForm } from '../../services/useForm';
import type { StepProps } from '../../services/wizardTypes';
import { useChoices } from './useChoices';

const { VIEW_KYC_PERSONAL_DATA, SELECT_KYC_PERSONAL_DATA_CONTINUE } = VALIDATION_EVENTS.PERSONAL_DATA;

const DATE_MASK = '[00]{/}[00]{/}[0000]';

/** Step with the personal data form, whose fields and labels depend on the country. */
export function PersonalData({
  t,
  account,
  countries,
  validation,
  dispatch,
  setLoading,
  keepTyped,
  putAccountValidation,
  onPressNext,
  fieldErrors,
  forgetError,
}: StepProps) {
  const { i18n } = useTranslation();
  const country = account.data.country ?? '';
  const record = validation.data;
  const [inputs, setInputs] = useForm(getInputsDataBySchema(record?.validation_code), {
    validation,
    keepTyped,
  });
  const [isDeclared, setDeclared] = useState(record?.terms_conditions === true);
  const [allCountries] = useState(() => allCountryOptions(i18n.language));

  useEffect(() => {
    segmentSetup.screen(VIEW_KYC_PERSONAL_DATA, { country });
  }, [country]);
  const loadChoices = useEffectEvent(() => {
    if (!countries.fetched) dispatch(getCountries());
  });
  useEffect(() => loadChoices(), []);
  const usesList = (name: string) => Object.values(inputs).some(({ list }) => list === name);
  const idTypes = useChoices(usesList('idTypes') ? country : undefined, (home) => dispatch(getIdTypes(home)));
  const maritalOptions = useChoices(usesList('maritalOptions') ? country : undefined, (home) =>
    dispatch(getMaritalOptions(home)),
  );
  const retry = combineRetries(idTypes.retry, maritalOptions.retry);

  const entries = getInputsData(inputs, t, country);
  const asksDeclaration = ENABLED_TERMS_AND_CONDITIONS_BY_COUNTRY[country] ?? false;
  const canSend = !hasErrors(entries) && (isDeclared || !asksDeclaration);

  const { run: send } = useExclusivePress(async () => {
    setLoading(true);
    Keyboard.dismiss();
    if (asksDeclaration) await updateValidationTermsAndConditions(record?.id ?? '', isDeclared);
    const saved = await putAccountValidation(personalDataBody(inputs), 'personal', 'personal_data');
    setLoading(false);
    if (!saved) return;
    segmentSetup.track(SELECT_KYC_PERSONAL_DATA_CONTINUE, { country_selected: country });
    onPressNext();
  });
  const { register, focusNextInput } = useFocusChain(entries, canSend, send);

  const change = (name: string) => (value: string) => {
    forgetError(name);
    setInputs((current) => withValue(current, name, value));
  };
  const servedCountries = countries.fetched ? countryOptions(countries.data?.first_countries) : [];

  const lists = { ...validation, gender: GENDER_OPTIONS((key) => t(key)) };

  const controlFor = (field: InputData, index: number) => {
    const { name, value, kind, list } = field;
    const choiceProps = { label: t(field.labelKey ?? name), testID: `choose-${name}` };
    if (list === 'gender' || list === 'idTypes' || list === 'maritalOptions') {
      const options = lists[list] ?? [];
      return (
        <ChoiceField
          {...choiceProps}
          options={options}
          selected={options.find((option) => option.value === value)}
          onSelect={(option) => change(name)(option.value)}
        />
      );
    }
    if (kind === 'country') {
      const options = field.allCountries ? allCountries : servedCountries;
      return (
        <ChoiceField
          {...choiceProps}
          search
          options={options}
          selected={options.find((option) => option.country === value)}
          onSelect={(option) => change(name)(option.country)}
        />
      );
    }
    const isDocument = kind === 'document';
    return (
      <FormField
        ref={register(name)}
        field={field}
        refusal={fieldErrors[name]}
        onChange={(typed) => change(name)(isDocument ? cleanDocumentNumber(typed) : typed)}
        autoFocus={index === 0}
        autoCapitalize={isDocument ? 'characters' : 'words'}
        onSubmitEditing={() => focusNextInput(index)}
        {...(isDate(field) && { mask: DATE_MASK, placeholder: t('date_placeholder') })}
      />
    );
  };

  if (retry) return <LoadError onRetry={retry} />;
  return (
    <ValidationStepLayout
      title={t('personal_data')}
      subtitle={t('personal_data_reason')}
      buttonTitle={t('continue')}
      buttonDisabled={!canSend}
      onPressNext={send}
    >
      <View style={styles.fields}>
        {entries.map((field, index) => (
          <View key={field.name}>{controlFor(field, index)}</View>
        ))}
      </View>
      {asksDeclaration && (
        <Agreement
          agreed={isDeclared}
          onChange={setDeclared}
          label={t('kyc_sworn_declaration')}
          testID="check-declaration"
        >
          <TextView fontSize="BodyM" textAlign="Left" style={styles.declaration}>
            {t('kyc_sworn_declaration')}
          </TextView>
        </Agreement>
      )}
    </ValidationStepLayout>
  );
}

const styles = StyleSheet.create({
  fields: { gap: Spacing.space16V, marginTop: Spacing.space12V },
  declaration: { flex: 1 },
});
