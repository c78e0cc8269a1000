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
import { getAllCountryOptions, toCountryOptions } from '../../services/countryOptions';
import { VALIDATION_EVENTS } from '../../services/events';
import {
  cleanDocumentNumber,
  getInputsData,
  getPersonalDataBody,
  hasErrors,
  type InputData,
  type Inputs,
  isDate,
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

/** Returns the lists of choices for the form, and loads the lists that its fields use. */
function useOptionLists(
  inputs: Inputs,
  country: string,
  { t, countries, validation, dispatch }: Pick<StepProps, 't' | 'countries' | 'validation' | 'dispatch'>,
) {
  const { i18n } = useTranslation();
  const [allCountries] = useState(() => getAllCountryOptions(i18n.language));

  const loadCountries = useEffectEvent(() => {
    if (!countries.fetched) dispatch(getCountries());
  });
  useEffect(() => loadCountries(), []);
  const usesList = (name: string) => Object.values(inputs).some(({ list }) => list === name);
  const idTypes = useChoices(usesList('idTypes') ? country : undefined, (countryCode) =>
    dispatch(getIdTypes(countryCode)),
  );
  const maritalOptions = useChoices(usesList('maritalOptions') ? country : undefined, (countryCode) =>
    dispatch(getMaritalOptions(countryCode)),
  );

  return {
    gender: GENDER_OPTIONS((key) => t(key)),
    idTypes: validation.idTypes,
    maritalOptions: validation.maritalOptions,
    allCountries,
    servedCountries: countries.fetched ? toCountryOptions(countries.data?.first_countries) : [],
    /** Loads the lists again. Defined only if loading failed. */
    retry: combineRetries(idTypes.retry, maritalOptions.retry),
  };
}

/** Step with the personal data form, whose fields and labels depend on the country. */
export function PersonalData(props: StepProps) {
  const { t, account, validation, setLoading, putAccountValidation, onPressNext, fieldErrors, clearErrors } =
    props;
  const country = account.data.country ?? '';
  const record = validation.data;
  const [inputs, setInputs] = useForm(getInputsDataBySchema(record?.validation_code), props);
  const [isDeclared, setDeclared] = useState(record?.terms_conditions === true);

  useEffect(() => {
    segmentSetup.screen(VIEW_KYC_PERSONAL_DATA, { country });
  }, [country]);
  const optionLists = useOptionLists(inputs, country, props);

  const fields = getInputsData(inputs, t, country);
  const needsDeclaration = ENABLED_TERMS_AND_CONDITIONS_BY_COUNTRY[country] ?? false;
  const canSend = !hasErrors(fields) && (isDeclared || !needsDeclaration);

  const { run: send } = useExclusivePress(async () => {
    setLoading(true);
    Keyboard.dismiss();
    if (needsDeclaration) await updateValidationTermsAndConditions(record?.id ?? '', isDeclared);
    const savedRecord = await putAccountValidation(getPersonalDataBody(inputs), 'personal', 'personal_data');
    setLoading(false);
    if (!savedRecord) return;
    segmentSetup.track(SELECT_KYC_PERSONAL_DATA_CONTINUE, { country_selected: country });
    onPressNext();
  });
  const { register, focusNextInput } = useFocusChain(fields, canSend, send);

  const changeValue = (name: string, value: string) => {
    clearErrors(name);
    setInputs((current) => withValue(current, name, value));
  };

  const renderField = (field: InputData, index: number) => {
    const { name, value, kind, list } = field;
    const choiceProps = { label: t(field.labelKey ?? name), testID: `choose-${name}` };
    if (list === 'gender' || list === 'idTypes' || list === 'maritalOptions') {
      const options = optionLists[list] ?? [];
      return (
        <ChoiceField
          {...choiceProps}
          options={options}
          selected={options.find((option) => option.value === value)}
          placeholder={t('placeholder_picker')}
          onSelect={(option) => changeValue(name, option.value)}
        />
      );
    }
    if (kind === 'country') {
      const options = field.allCountries ? optionLists.allCountries : optionLists.servedCountries;
      return (
        <ChoiceField
          {...choiceProps}
          search
          options={options}
          selected={options.find((option) => option.country === value)}
          onSelect={(option) => changeValue(name, option.country)}
        />
      );
    }
    const isDocument = kind === 'document';
    return (
      <FormField
        ref={register(name)}
        field={field}
        serviceError={fieldErrors[name]}
        onChange={(text) => changeValue(name, isDocument ? cleanDocumentNumber(text) : text)}
        autoFocus={index === 0}
        autoCapitalize={isDocument ? 'characters' : 'words'}
        onSubmitEditing={() => focusNextInput(index)}
        {...(isDate(field) && { mask: DATE_MASK, placeholder: t('date_placeholder') })}
      />
    );
  };

  if (optionLists.retry) return <LoadError onRetry={optionLists.retry} />;
  return (
    <ValidationStepLayout
      title={t('personal_data')}
      buttonTitle={t('continue')}
      buttonDisabled={!canSend}
      onPressNext={send}
    >
      <View style={styles.fields}>
        {fields.map((field, index) => (
          <View key={field.name}>{renderField(field, index)}</View>
        ))}
      </View>
      {needsDeclaration && (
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
