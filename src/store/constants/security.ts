export const codeEntry = {
  OTP_DIGITS: 6,
  PIN_DIGITS: 6,
  /** The number of wrong PINs in a row after which no other try is allowed. */
  MAX_PIN_TRIES: 3,
  /** Keys of the keypad, three to a row. "←" erases, the blank is the place of the biometrics button. */
  INPUT_DECIMAL_KEYS: '123456789.0←',
  INPUT_NUMBER_KEYS: '123456789 0←',
} as const;
