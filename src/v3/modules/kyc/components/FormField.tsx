import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';
import { Input } from '@/components/inputs/Input';
import type { InputData } from '../services/formModel';

export interface FieldProps {
  field: InputData;
  /** Why the service has refused this value. */
  serviceError?: string;
  onChange: (value: string) => void;
}

type FormFieldProps = FieldProps &
  Pick<
    ComponentProps<typeof Input>,
    | 'autoFocus'
    | 'autoCapitalize'
    | 'autoComplete'
    | 'maxLength'
    | 'mask'
    | 'offFocus'
    | 'onSubmitEditing'
    | 'placeholder'
    | 'ref'
  >;

/** Text field of a form, which shows its error while the customer is typing. */
export function FormField({ field, serviceError, onChange, ...input }: FormFieldProps) {
  const { t } = useTranslation();
  const error = field.error ?? serviceError;
  return (
    <Input
      label={t(field.labelKey ?? field.name)}
      text={field.value}
      handleeTextState
      onChangeTextCallbackChild={onChange}
      keyboard={field.keyboardType ?? 'default'}
      returnKey="next"
      submitBehavior="submit"
      autoCorrect={false}
      testID={`input-${field.name}`}
      error={Boolean(error)}
      errorText={error}
      success={!error && Boolean(field.value)}
      animatedLabel={!input.mask}
      {...input}
    />
  );
}
