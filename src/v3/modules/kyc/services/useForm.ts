import { useEffect, useEffectEvent, useState } from 'react';
import { type Inputs, openInputs, valuesOf } from './formModel';
import type { InputTable } from './inputTables';
import type { StepProps } from './wizardTypes';

/** The fields of a step, with what was answered before and what was typed by whoever has left without sending it. */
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
