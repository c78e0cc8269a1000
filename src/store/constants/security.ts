/** Kinds of second factors as the authentication service names them, and their order. Nothing uses them. */
export const twoFactorMethods = {
  TWO_FACTOR_METHOD_SMS: 'sms',
  TWO_FACTOR_METHOD_SMS_ORDER: 1,
  TWO_FACTOR_METHOD_PUSH: 'push',
  TWO_FACTOR_METHOD_PUSH_ORDER: 2,
  TWO_FACTOR_METHOD_EXTERNAL_GENERATOR: 'generator',
  TWO_FACTOR_METHOD_EXTERNAL_GENERATOR_ORDER: 3,
  TWO_FACTOR_METHOD_MOBILE_GENERATOR: 'app',
  TWO_FACTOR_METHOD_MOBILE_GENERATOR_ORDER: 4,
  TWO_FACTOR_METHOD_YUBIKEY: 'yubikey',
  TWO_FACTOR_METHOD_YUBIKEY_ORDER: 5,
  TWO_FACTOR_METHOD_CALL: 'call',
  TWO_FACTOR_METHOD_CALL_ORDER: 6,
  TWO_FACTOR_METHOD_BACKUP: 'backup',
  TWO_FACTOR_METHOD_DEFAULT: 'default',
  /** Channel through which the identity validation sends its code to a phone. */
  SMS: 'SMS',
} as const;

const UNLOCK_METHOD_PIN = 'pin';
const UNLOCK_METHOD_FACEID = 'faceid';
const UNLOCK_METHOD_TOUCHID = 'touchid';
const UNLOCK_METHOD_BIOMETRICS = 'biometrics';

export const unlockMethods = {
  UNLOCK_METHOD_PIN,
  UNLOCK_METHOD_FACEID,
  UNLOCK_METHOD_TOUCHID,
  UNLOCK_METHOD_BIOMETRICS,
  UNLOCK_METHODS: [UNLOCK_METHOD_PIN, UNLOCK_METHOD_FACEID, UNLOCK_METHOD_TOUCHID, UNLOCK_METHOD_BIOMETRICS],
} as const;

export const codeEntry = {
  OTP_DIGITS: 6,
  PIN_DIGITS: 6,
  /** The number of wrong PINs in a row after which no other try is allowed. */
  MAX_PIN_TRIES: 3,
  /** Keys of the keypad, three to a row. "←" erases, the blank is the place of the biometrics button. */
  INPUT_DECIMAL_KEYS: '123456789.0←',
  INPUT_NUMBER_KEYS: '123456789 0←',
} as const;
