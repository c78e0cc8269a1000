import { toDecimal } from '@zelto/core-library';
import { Input, type InputProps } from '@zelto/norvela';
import { useState } from 'react';
import { cutTypedNumber, shownNumber } from './orderFormModel';

interface CurrencyTextInputProps {
  label: string;
  decimalPlaces: number;
  /** Plain digits; empty for nothing. */
  value: string;
  onUpdate: (value: string) => void;
  placeholder: string;
  inputState?: InputProps['inputState'];
  testID: string;
}

/** An amount of the order form. It takes a comma for the decimals too, and refuses what is no number. */
export function CurrencyTextInput({
  label,
  decimalPlaces,
  value,
  onUpdate,
  placeholder,
  inputState,
  testID,
}: CurrencyTextInputProps) {
  const [text, setText] = useState(() => shownNumber(value, decimalPlaces));
  const [known, setKnown] = useState(value);
  if (value !== known) {
    // The value has come from elsewhere, unless it is what was just typed.
    setKnown(value);
    if (!toDecimal(text).eq(toDecimal(value))) setText(shownNumber(value, decimalPlaces));
  }
  return (
    <Input
      label={label}
      inputState={inputState}
      checkPass={false}
      testID={testID}
      onChangeText={(typed) => {
        const next = cutTypedNumber(typed, decimalPlaces);
        if (next === undefined) return;
        const plain = toDecimal(next).isZero() ? '' : toDecimal(next).toFixed();
        setText(next);
        setKnown(plain);
        onUpdate(plain);
      }}
      textInputProps={{ value: text, placeholder, inputMode: 'decimal', autoComplete: 'off' }}
    />
  );
}
