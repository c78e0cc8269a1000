import { useEffect, useEffectEvent, useState } from 'react';
import { getOccupations } from '@/api/actions/validationActions';
import type { ValidationOption } from '@/store/slices/validation';
import { ChoiceField } from '../../components/ChoiceField';
import { FormField } from '../../components/FormField';
import { type InputData, needsFieldOfWork, withOccupation } from '../../services/formModel';
import { getInputsOccupationBySchema } from '../../services/schemas';
import { useForm } from '../../services/useForm';
import type { StepProps } from '../../services/wizardTypes';

type Options = Partial<Record<string, ValidationOption[]>>;

/** State and fields of the form for income and occupation, with the choices of the customer's country. */
export function useInputData({
  validation,
  account,
  keepTyped,
  setLoadingChoices,
  t,
}: Pick<StepProps, 'validation' | 'account' | 'keepTyped' | 'setLoadingChoices' | 't'>) {
  const country = account.data.country ?? '';
  const [inputs, setInputs] = useForm(getInputsOccupationBySchema(validation.data?.validation_code), {
    validation,
    keepTyped,
  });
  const [options, setOptions] = useState<Options>();

  const load = useEffectEvent(async () => {
    setLoadingChoices(true);
    const lists = Object.entries(inputs).flatMap(([name, { list }]) => (list ? [[name, list] as const] : []));
    const loaded = await Promise.all(
      lists.map(async ([name, list]) => [name, await getOccupations(list, country)] as const),
    );
    setOptions(Object.fromEntries(loaded));
    setLoadingChoices(false);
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
        search={field.isFieldOfWork}
        disabled={field.isFieldOfWork && !needsFieldOfWork(inputs)}
      />
    );
  };

  return {
    inputs,
    setInputs,
    inputForKey,
    /**
     * Loads the lists of choices again. Defined only if a list is missing, because its field can't be filled
     * in then.
     */
    retry: options && Object.values(options).some((list) => !list?.length) ? load : undefined,
  };
}
