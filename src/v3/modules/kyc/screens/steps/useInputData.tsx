import { useEffect, useEffectEvent, useState } from 'react';
import { getOccupations } from '@/api/actions/validationActions';
import type { ValidationOption } from '@/store/slices/validation';
import { ChoiceField } from '../../components/ChoiceField';
import { FormField } from '../../components/FormField';
import { type InputData, needsFieldOfWork, withOccupation } from '../../services/formModel';
import { getInputsOccupationBySchema } from '../../services/schemas';
import { useForm } from '../../services/useForm';
import type { StepProps } from '../../services/wizardTypes';

/** Lists of choices by the name of their field. */
type OptionLists = Partial<Record<string, ValidationOption[]>>;

/** State and fields of the form for income and occupation, with the choices of the customer's country. */
export function useInputData({
  validation,
  account,
  saveTypedAnswers,
  setLoadingChoices,
  t,
}: Pick<StepProps, 'validation' | 'account' | 'saveTypedAnswers' | 'setLoadingChoices' | 't'>) {
  const country = account.data.country ?? '';
  const [inputs, setInputs] = useForm(getInputsOccupationBySchema(validation.data?.validation_code), {
    validation,
    saveTypedAnswers,
  });
  const [optionLists, setOptionLists] = useState<OptionLists>();

  const load = useEffectEvent(async () => {
    setLoadingChoices(true);
    const listFields = Object.entries(inputs).flatMap(([name, { list }]) =>
      list ? [[name, list] as const] : [],
    );
    const loadedLists = await Promise.all(
      listFields.map(async ([name, list]) => [name, await getOccupations(list, country)] as const),
    );
    setOptionLists(Object.fromEntries(loadedLists));
    setLoadingChoices(false);
  });
  useEffect(() => {
    load();
  }, []);

  const inputForKey = (name: string, { field }: { field: InputData }) => {
    const handleChange = (value: string) => setInputs((current) => withOccupation(current, name, value));
    if (!field.list) return <FormField field={field} onChange={handleChange} />;
    const options = optionLists?.[name] ?? [];
    return (
      <ChoiceField
        label={t(field.labelKey ?? name)}
        testID={`choose-${name}`}
        options={options}
        selected={options.find(({ value }) => value === field.value)}
        onSelect={({ value }) => handleChange(value)}
        search={field.isFieldOfWork}
        disabled={field.isFieldOfWork && !needsFieldOfWork(inputs)}
      />
    );
  };

  const isListMissing = optionLists && Object.values(optionLists).some((list) => !list?.length);
  return {
    inputs,
    setInputs,
    inputForKey,
    /**
     * Loads the lists of choices again. Defined only if a list is missing, because its field can't be filled
     * in then.
     */
    retry: isListMissing ? load : undefined,
  };
}
