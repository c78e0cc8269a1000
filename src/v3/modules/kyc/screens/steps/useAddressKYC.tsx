import { combineRetries } from '@zelto/core-library';
import { useExclusivePress } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSelector } from 'react-redux';
import { getProvinces } from '@/api/actions/provincesActions';
import { getAddressTypes, getCities } from '@/api/actions/validationActions';
import { segmentSetup } from '@/app/shared/analytics';
import type { RootState } from '@/store/rootReducer';
import { ChoiceField } from '../../components/ChoiceField';
import { FormField } from '../../components/FormField';
import { VALIDATION_EVENTS } from '../../services/events';
import {
  getAddressBody,
  getInputsData,
  hasErrors,
  type InputData,
  type Inputs,
  withValue,
} from '../../services/formModel';
import { getInputsAddressBySchema } from '../../services/schemas';
import { useFocusChain } from '../../services/useFocusChain';
import { useForm } from '../../services/useForm';
import type { StepProps } from '../../services/wizardTypes';
import { useChoices } from './useChoices';

const { INPUT_KYC_PERSONAL_ADDRESS, SELECT_KYC_PERSONAL_ADDRESS_CONTINUE } =
  VALIDATION_EVENTS.PERSONAL_ADDRESS;

type Dependencies = Pick<
  StepProps,
  | 'account'
  | 'validation'
  | 'onPressNext'
  | 'saveTypedAnswers'
  | 'putAccountValidation'
  | 'dispatch'
  | 'setLoading'
  | 'setLoadingChoices'
  | 't'
  | 'fieldErrors'
  | 'clearErrors'
>;

/** Returns the provinces of the account's country, and loads them if the store doesn't have them yet. */
function useProvinces(
  country: string,
  { dispatch, setLoadingChoices }: Pick<StepProps, 'dispatch' | 'setLoadingChoices'>,
) {
  const { data, fetched, fetching, error } = useSelector((state: RootState) => state.provinces);
  const load = () => {
    dispatch(getProvinces(country));
  };
  const loadIfNeeded = useEffectEvent(() => {
    if (!fetched && !fetching) load();
  });
  useEffect(() => loadIfNeeded(), []);
  const updateLoadingChoices = useEffectEvent(setLoadingChoices);
  useEffect(() => updateLoadingChoices(fetching), [fetching]);

  const isError = !fetched && !fetching && error !== null;
  return {
    provinces: (data ?? []).map(({ code, name }) => ({ code, label: name })),
    /**
     * Loads the provinces again. Defined only if loading failed, because the form can't be completed without
     * them.
     */
    retry: isError ? load : undefined,
  };
}

/** State and fields of the address form. Cities are chosen from a list in Colombia and typed elsewhere. */
export function useAddressKYC(dependencies: Dependencies) {
  const {
    account,
    validation,
    onPressNext,
    putAccountValidation,
    dispatch,
    setLoading,
    t,
    fieldErrors,
    clearErrors,
  } = dependencies;
  const country = account.data.country ?? '';
  const [inputs, setInputs] = useForm(
    getInputsAddressBySchema(validation.data?.validation_code),
    dependencies,
  );
  const [trackedOptions, setTrackedOptions] = useState<Record<string, boolean>>({});
  const { provinces, retry } = useProvinces(country, dependencies);

  const province = inputs.state?.value;
  const hasCityList = inputs.city?.list === 'cities';
  const addressTypeChoices = useChoices(inputs.address_type ? country : undefined, () =>
    dispatch(getAddressTypes()),
  );
  const cityChoices = useChoices(
    hasCityList && province ? province : undefined,
    async (provinceCode) => (await dispatch(getCities(provinceCode))) !== undefined,
  );

  const inputsData = getInputsData(inputs, t);
  const isButtonDisabled = hasErrors(inputsData);

  /** Reports which fields are filled in, but not their values. */
  const inputTrackEvents = ({ key }: { key: string }) => {
    const options = { ...trackedOptions, [key]: true };
    setTrackedOptions(options);
    segmentSetup.track(INPUT_KYC_PERSONAL_ADDRESS, { step: 'address', country_selected: country, options });
  };

  const { run: onNext } = useExclusivePress(async () => {
    setLoading(true);
    Keyboard.dismiss();
    const savedRecord = await putAccountValidation(getAddressBody(inputs), 'address', 'address_info');
    setLoading(false);
    if (!savedRecord) return;
    segmentSetup.track(SELECT_KYC_PERSONAL_ADDRESS_CONTINUE, { country });
    onPressNext();
  });
  const { register, focusNextInput } = useFocusChain(inputsData, !isButtonDisabled, onNext);

  const updateInputs = (key: string, update: (current: Inputs) => Inputs) => {
    clearErrors(key);
    setInputs(update);
  };
  const changeValue = (key: string, value: string) =>
    updateInputs(key, (current) => withValue(current, key, value));
  const handleSelectProvince = ({ code }: { code: string }) => {
    inputTrackEvents({ key: 'state' });
    // The city was selected from the previous province's list.
    const shouldClearCity = hasCityList && code !== province;
    updateInputs('state', (current) => {
      const updated = withValue(current, 'state', code);
      return shouldClearCity ? withValue(updated, 'city', '') : updated;
    });
  };

  const inputForKey = (key: string, { field, index }: { field: InputData; index: number }) => {
    const choiceProps = { label: t(field.labelKey ?? key), testID: `choose-${key}` };
    if (field.list === 'provinces') {
      const selected = provinces.find(({ code }) => code === field.value);
      return (
        <ChoiceField
          {...choiceProps}
          search
          options={provinces}
          selected={selected}
          onSelect={handleSelectProvince}
        />
      );
    }
    if (field.list === 'cities') {
      const cities = (validation.cities ?? []).map(({ name }) => ({ label: name ?? '' }));
      const selected = field.value ? { label: field.value } : undefined;
      return (
        <ChoiceField
          {...choiceProps}
          search
          options={cities}
          selected={selected}
          // Disabled until the cities are loaded, because the store may still have those of another province.
          disabled={!cityChoices.isLoaded}
          onSelect={({ label }) => changeValue(key, label)}
        />
      );
    }
    if (field.list === 'addressTypes') {
      const options = validation.addressTypes ?? [];
      const selected = options.find(({ value }) => value === field.value);
      return (
        <ChoiceField
          {...choiceProps}
          options={options}
          selected={selected}
          placeholder={t('placeholder_picker')}
          onSelect={({ value }) => changeValue(key, value)}
        />
      );
    }
    return (
      <FormField
        ref={register(key)}
        field={field}
        serviceError={fieldErrors[key]}
        onChange={(value) => changeValue(key, value)}
        autoFocus={index === 0}
        autoCapitalize="words"
        onSubmitEditing={() => focusNextInput(index)}
        offFocus={() => {
          if (field.value?.trimEnd()) inputTrackEvents({ key });
        }}
      />
    );
  };

  return {
    getters: {
      inputs,
      inputsData,
      isButtonDisabled,
      retry: combineRetries(retry, addressTypeChoices.retry, cityChoices.retry),
    },
    setters: { inputForKey, setInputs, focusNextInput, onNext, inputTrackEvents },
  };
}
