import { useEffect, useEffectEvent, useState } from 'react';
import { getOccupations } from '@/api/actions/validationActions';
import type { ValidationOption } from '@/store/slices/validation';
import { ChoiceField } from '../../components/ChoiceField';
import { FormField } from '../../components/FormField';
import { asksOtherActivity, type InputData, withOccupation } from '../../services/formModel';
import { getInputsOccupationBySchema } from '../../services/schemas';
import { useForm } from '../../services/useForm';
import type { StepProps } from '../../services/wizardTypes';

type Options = Partial<Record<string, ValidationOption[]>>;

/** State and fields of the form for income and occupation, with the choices of the customer's country. */
export function useInputData({
  validation,
  account,
  keepTyped,
  setReading,
  t,
}: Pick<StepProps, 'validation' | 'account' | 'keepTyped' | 'setReading' | 't'>) {
  const country = account.data.country ?? '';
  const [inputs, setInputs] = useForm(getInputsOccupationBySchema(validation.data?.validation_code), {
    validation,
    keepTyped,
  });
  const [options, setOptions] = useState<Options>();

  const load = useEffectEvent(async () => {
    setReading(true);
    const lists = Object.entries(inputs).flatMap(([name, { list }]) => (list ? [[name, list] as const] : []));
    const loaded = await Promise.all(
      lists.map(async ([name, list]) => [name, await getOccupations(list, country)] as const),
    );
    setOptions(Object.fromEntries(loaded));
    setReading(false);
  });
  useEffect(() => {
    load();
  }, []);

  const inputForKey = (name: string, { field }: { field: InputData }) => {
    const change = (value: string) => setInputs((current) => withOccupation(current, name, value));
    if (!field.list) return <FormField field={field} onChange={change} />;
    const choices = options?.[name] ?? [];
    return (
      <ChoiceField
        label={t(field.labelKey ?? name)}
        testID={`choose-${name}`}
        options={choices}
        selected={choices.find(({ value }) => value === field.value)}
        onSelect={({ value }) => change(value)}
        search={field.ofWorkers}
        disabled={field.ofWorkers && !asksOtherActivity(inputs)}
      />
    );
  };

  return {
    inputs,
    setInputs,
    inputForKey,
    /** Loads the lists again. Defined only if one is missing, because its field couldn't be filled in. */
    retry: options && Object.values(options).some((list) => !list?.length) ? load : undefined,
  };
}
