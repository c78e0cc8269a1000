import { toDecimal } from '@zelto/core-library';
import { Input, type InputProps } from '@zelto/norvela';
import { useState } from 'react';
import { View } from 'react-native';
import { maskAmount, updateAmountField } from '@/lib/core/amountMask';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { marketMask } from '@/money/market/formats';
import { MarketFormatHint } from '../../MarketFormatHint';
import { isSet, MAX_AMOUNT_LENGTH } from './orderFormModel';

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
  const mask = marketMask(useNumberFormat(), decimalPlaces);
  const toTypedAmount = (plain: string) => maskAmount(isSet(plain) ? toDecimal(plain).toFixed() : '', mask);
  const [typed, setTyped] = useState(() => toTypedAmount(value));
  const [lastValue, setLastValue] = useState(value);
  if (value !== lastValue) {
    // The parent has changed the value. The typed text stays if it stands for the same number.
    setLastValue(value);
    if (!toDecimal(typed.amount).eq(toDecimal(value))) setTyped(toTypedAmount(value));
  }
  return (
    <View>
      <Input
        label={label}
        inputState={inputState}
        checkPass={false}
        testID={testID}
        onChangeText={(text) => {
          const next = updateAmountField(text, typed, mask);
          if (!next || next.amount.length > MAX_AMOUNT_LENGTH) return;
          const plain = isSet(next.amount) ? toDecimal(next.amount).toFixed() : '';
          setTyped(next);
          setLastValue(plain);
          onUpdate(plain);
        }}
        textInputProps={{ value: typed.shown, placeholder, inputMode: 'decimal', autoComplete: 'off' }}
      />
      <MarketFormatHint typed={typed} decimalPlaces={decimalPlaces} />
    </View>
  );
}
