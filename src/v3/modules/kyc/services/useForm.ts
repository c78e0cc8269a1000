import { useEffect, useEffectEvent, useState } from 'react';
import { createInputs, getValues, type Inputs } from './formModel';
import type { InputTable } from './inputTables';
import type { StepProps } from './wizardTypes';

/** State of a step's form. Starts with the saved answers and with values that were typed but not sent. */
export function useForm(
  table: InputTable,
  { validation, saveTypedAnswers }: Pick<StepProps, 'validation' | 'saveTypedAnswers'>,
) {
  const [initialInputs] = useState(() => createInputs(table, { ...validation.data, ...validation.typed }));
  const [inputs, setInputs] = useState<Inputs>(initialInputs);
  const saveTyped = useEffectEvent((current: Inputs) => {
    if (current !== initialInputs) saveTypedAnswers(getValues(current));
  });
  useEffect(() => saveTyped(inputs), [inputs]);
  return [inputs, setInputs] as const;
}
