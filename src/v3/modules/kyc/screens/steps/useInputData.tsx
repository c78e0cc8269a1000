import { useEffect, useEffectEvent, useState } from 'react';
import { getOccupations } from '@/api/actions/validationActions';
import { validationConstants } from '@/store/constants/validationConstants';
import type { ValidationOption } from '@/store/slices/validation';
import { ChoiceField } from '../../components/ChoiceField';
import { asksOtherActivity, type InputData, openInputs, withOccupation } from '../../services/formModel';
import { OCCUPATION_TYPES } from '../../services/inputTables';
import { getInputsOccupationBySchema } from '../../services/schemas';
import type { StepProps } from '../../services/wizardTypes';

const { NET_INCOME, ACTIVITIES, ACTIVITIES_OTHERS } = OCCUPATION_TYPES;

/** The back end's names of the lists, in the order of the fields. */
const lists = {
  [NET_INCOME]: validationConstants.OCCUPATION_INCOME,
  [ACTIVITIES]: validationConstants.OCCUPATION_ACTIVITIES,
  [ACTIVITIES_OTHERS]: validationConstants.PERSONAL_ACTIVITIES_OTHERS,
};

type Options = Partial<Record<string, ValidationOption[]>>;

/** What the customer lives on, chosen from the lists of their country. */
export function useInputData({
  validation,
  account,
  setLoading,
  t,
}: Pick<StepProps, 'validation' | 'account' | 'setLoading' | 't'>) {
  const country = account.data.country ?? '';
  const record = validation.data;
  const [inputs, setInputs] = useState(() =>
    openInputs(getInputsOccupationBySchema(record?.validation_code), record),
  );
  const [options, setOptions] = useState<Options>();

  const load = useEffectEvent(async () => {
    setLoading(true);
    const loaded = await Promise.all(
      Object.entries(lists).map(async ([name, kind]) => [name, await getOccupations(kind, country)] as const),
    );
    setOptions(Object.fromEntries(loaded));
    setLoading(false);
  });
  useEffect(() => {
    load();
  }, []);

  const inputForKey = (name: string, { field }: { field: InputData }) => {
    const choices = options?.[name] ?? [];
    return (
      <ChoiceField
        label={t(field.label ?? name)}
        testID={`choose-${name}`}
        options={choices}
        selected={choices.find(({ value }) => value === field.value)}
        onSelect={({ value }) => setInputs((current) => withOccupation(current, name, value))}
        search={name === ACTIVITIES_OTHERS}
        disabled={name === ACTIVITIES_OTHERS && !asksOtherActivity(inputs)}
      />
    );
  };

  return {
    inputs,
    setInputs,
    inputForKey,
    /** For when a list could not be had: its field couldn't be filled. */
    retry: options && Object.values(options).some((list) => !list?.length) ? load : undefined,
  };
}
