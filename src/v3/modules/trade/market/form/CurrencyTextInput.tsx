import { toDecimal } from '@zelto/core-library';
import { Input, type InputProps } from '@zelto/norvela';
import { useState } from 'react';
import { View } from 'react-native';
import { maskAmount, updateAmountField } from '@/lib/core/amountField';
import { useAmountChange } from '@/lib/core/useAmountChange';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { createMarketMask } from '@/money/market/formats';
import { MarketFormatHint } from '../../MarketFormatHint';
import { isPositive } from './orderFormModel';

interface CurrencyTextInputProps {
  label: string;
  decimalPlaces: number;
  /** The market's last price, if the field is for a price. */
  expectedAmount?: number;
  /** In plain digits; empty if nothing is entered. */
  value: string;
  onUpdate: (value: string) => void;
  placeholder: string;
  inputState?: InputProps['inputState'];
  testID: string;
}

/** Matches an amount with more than 16 digits before its decimal point. Only the first 16 are kept. */
const TOO_LONG = /^(\d{16})\d/;

/** Returns the amount in its shortest form: "5." and "5.0" become "5", and 0 becomes empty. */
const normalizeAmount = (amount: string) => (isPositive(amount) ? toDecimal(amount).toFixed() : '');

/** Input field for a number of the order form. */
export function CurrencyTextInput({
  label,
  decimalPlaces,
  expectedAmount,
  value,
  onUpdate,
  placeholder,
  inputState,
  testID,
}: CurrencyTextInputProps) {
  const mask = { ...createMarketMask(useNumberFormat(), decimalPlaces), expectedAmount };
  const [amountField, setAmountField] = useState(() => maskAmount(normalizeAmount(value), mask));
  const [lastValue, setLastValue] = useState(value);
  if (value !== lastValue) {
    // The parent has changed the value. The typed text stays if it stands for the same number.
    setLastValue(value);
    const isSameNumber = toDecimal(amountField.amount).eq(toDecimal(value));
    if (!isSameNumber) setAmountField(maskAmount(normalizeAmount(value), mask));
  }

  const handleChangeText = useAmountChange(amountField, (text, previous) => {
    const typed = updateAmountField(text, previous, mask);
    if (!typed) return undefined;
    const [, firstDigits] = TOO_LONG.exec(typed.amount) ?? [];
    const newAmountField = firstDigits ? maskAmount(firstDigits, mask) : typed;
    const newValue = normalizeAmount(newAmountField.amount);
    setAmountField(newAmountField);
    setLastValue(newValue);
    onUpdate(newValue);
    return newAmountField;
  });

  return (
    <View>
      <Input
        label={label}
        inputState={inputState}
        checkPass={false}
        testID={testID}
        onChangeText={handleChangeText}
        textInputProps={{ value: amountField.shown, placeholder, inputMode: 'decimal', autoComplete: 'off' }}
      />
      <MarketFormatHint amountField={amountField} decimalPlaces={decimalPlaces} />
    </View>
  );
}
