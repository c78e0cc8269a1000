import { useEffect, useEffectEvent, useState } from 'react';
import { type Inputs, openInputs, valuesOf } from './formModel';
import type { InputTable } from './inputTables';
import type { StepProps } from './wizardTypes';

/** State of a step's form. Starts with the saved answers and with values that were typed but not sent. */
export function useForm(
  table: InputTable,
  { validation, keepTyped }: Pick<StepProps, 'validation' | 'keepTyped'>,
) {
  const [opened] = useState(() => openInputs(table, { ...validation.data, ...validation.typed }));
  const [inputs, setInputs] = useState<Inputs>(opened);
  const keep = useEffectEvent((current: Inputs) => {
    if (current !== opened) keepTyped(valuesOf(current));
  });
  useEffect(() => keep(inputs), [inputs]);
  return [inputs, setInputs] as const;
}
