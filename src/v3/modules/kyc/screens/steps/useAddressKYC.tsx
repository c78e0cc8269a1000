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
  addressBody,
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
  | 'keepTyped'
  | 'putAccountValidation'
  | 'dispatch'
  | 'setLoading'
  | 'setLoadingChoices'
  | 't'
  | 'fieldErrors'
  | 'forgetError'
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
  return {
    provinces: (data ?? []).map(({ code, name }) => ({ code, label: name })),
    /**
     * Loads the provinces again. Defined only if loading failed, because the form can't be completed without
     * them.
     */
    retry: !fetched && !fetching && error !== null ? load : undefined,
  };
}

/** State and fields of the address form. Cities are chosen from a list in Colombia and typed elsewhere. */
export function useAddressKYC(dependencies: Dependencies) {
  const { account, validation, onPressNext, putAccountValidation, dispatch, setLoading, t } = dependencies;
  const { fieldErrors, forgetError } = dependencies;
  const country = account.data.country ?? '';
  const [inputs, setInputs] = useForm(
    getInputsAddressBySchema(validation.data?.validation_code),
    dependencies,
  );
  const [trackedOptions, setTrackedOptions] = useState<Record<string, string>>({});
  const { provinces, retry } = useProvinces(country, dependencies);

  const state = inputs.state?.value;
  const choosesCity = inputs.city?.list === 'cities';
  const addressTypes = useChoices(inputs.address_type && country, () => dispatch(getAddressTypes()));
  const cityChoices = useChoices(
    (choosesCity && state) || undefined,
    async (province) => (await dispatch(getCities(province))) !== undefined,
  );

  const inputsData = getInputsData(inputs, t);
  const isButtonDisabled = hasErrors(inputsData);

  const inputTrackEvents = ({ key, value }: { key: string; value: string }) => {
    const options = { ...trackedOptions, [key]: value };
    setTrackedOptions(options);
    segmentSetup.track(INPUT_KYC_PERSONAL_ADDRESS, { step: 'address', country_selected: country, options });
  };

  const { run: onNext } = useExclusivePress(async () => {
    setLoading(true);
    Keyboard.dismiss();
    const saved = await putAccountValidation(addressBody(inputs), 'address', 'address_info');
    setLoading(false);
    if (!saved) return;
    segmentSetup.track(SELECT_KYC_PERSONAL_ADDRESS_CONTINUE, { country });
    onPressNext();
  });
  const { register, focusNextInput } = useFocusChain(inputsData, !isButtonDisabled, onNext);

  const change = (key: string, update: (current: Inputs) => Inputs) => {
    forgetError(key);
    setInputs(update);
  };
  const choose = (key: string) => (value: string) => change(key, (current) => withValue(current, key, value));
  const chooseProvince = ({ code }: { code: string }) => {
    inputTrackEvents({ key: 'state', value: code });
    // If the province changes, the city chosen from the previous province's list is cleared.
    change('state', (current) => {
      const selected = withValue(current, 'state', code);
      return choosesCity && code !== state ? withValue(selected, 'city', '') : selected;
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
          onSelect={chooseProvince}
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
          onSelect={({ label }) => choose(key)(label)}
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
          onSelect={({ value }) => choose(key)(value)}
        />
      );
    }
    return (
      <FormField
        ref={register(key)}
        field={field}
        refusal={fieldErrors[key]}
        onChange={choose(key)}
        autoFocus={index === 0}
        autoCapitalize="words"
        onSubmitEditing={() => focusNextInput(index)}
        offFocus={() => {
          const value = field.value?.trimEnd();
          if (value) inputTrackEvents({ key, value });
        }}
      />
    );
  };

  return {
    getters: {
      inputs,
      inputsData,
      isButtonDisabled,
      retry: combineRetries(retry, addressTypes.retry, cityChoices.retry),
    },
    setters: { inputForKey, setInputs, focusNextInput, onNext, inputTrackEvents },
  };
}
