import { toDecimal } from '@zelto/core-library';
import { Input, type InputProps } from '@zelto/norvela';
import { useState } from 'react';
import { View } from 'react-native';
import { maskAmount, retypeAmount } from '@/lib/core/amountMask';
import { useNumberStyle } from '@/lib/core/useNumberStyle';
import { marketMask } from '@/money/market/formats';
import { MarketWriting } from '../../MarketWriting';
import { isSet, MOST_DIGITS } from './orderFormModel';

interface CurrencyTextInputProps {
  label: string;
  decimalPlaces: number;
  /** In plain digits; empty if nothing is entered. */
  value: string;
  onUpdate: (value: string) => void;
  placeholder: string;
  inputState?: InputProps['inputState'];
  testID: string;
}

/** Input field for a number of the order form. */
export function CurrencyTextInput({
  label,
  decimalPlaces,
  value,
  onUpdate,
  placeholder,
  inputState,
  testID,
}: CurrencyTextInputProps) {
  const mask = marketMask(useNumberStyle(), decimalPlaces);
  const show = (plain: string) => maskAmount(isSet(plain) ? toDecimal(plain).toFixed() : '', mask);
  const [typed, setTyped] = useState(() => show(value));
  const [known, setKnown] = useState(value);
  if (value !== known) {
    // The parent has changed the value. The typed text stays if it stands for the same number.
    setKnown(value);
    if (!toDecimal(typed.amount).eq(toDecimal(value))) setTyped(show(value));
  }
  return (
    <View>
      <Input
        label={label}
        inputState={inputState}
        checkPass={false}
        testID={testID}
        onChangeText={(text) => {
          const next = retypeAmount(text, typed, mask);
          if (!next || next.amount.length > MOST_DIGITS) return;
          const plain = isSet(next.amount) ? toDecimal(next.amount).toFixed() : '';
          setTyped(next);
          setKnown(plain);
          onUpdate(plain);
        }}
        textInputProps={{ value: typed.shown, placeholder, inputMode: 'decimal', autoComplete: 'off' }}
      />
      <MarketWriting typed={typed} decimalPlaces={decimalPlaces} />
    </View>
  );
}
