import type { ImageRequireSource } from 'react-native';

/** The icons that come as bitmaps. */
export const Icons = {
  ArrowLeftDown: require('../assets/images/arrowLeftDown.png'),
  Alert: require('../assets/images/alert.png'),
  Bank: require('../assets/images/bank.png'),
  Check: require('../assets/images/check.png'),
  CheckOnBox: require('../assets/images/checkOnBox.png'),
  Close: require('../assets/images/close.png'),
  Error: require('../assets/images/error.png'),
  EyeOpen: require('../assets/images/eye-open.png'),
  EyeClosed: require('../assets/images/eye-closed.png'),
  FiatMoney: require('../assets/images/fiat-money.png'),
  Gift: require('../assets/images/gift.png'),
  Info: require('../assets/images/info.png'),
  MercadoPago: require('../assets/images/mercado-pago.png'),
  Money: require('../assets/images/money.png'),
  Pause: require('../assets/images/pause.png'),
  Lock: require('../assets/images/lock.png'),
  PigValidationAcc: require('../assets/images/pigValidationAcc.png'),
  Play: require('../assets/images/play.png'),
  Shield: require('../assets/images/shield.png'),
  Success: require('../assets/images/success.png'),
  TDC: require('../assets/images/tdc.png'),
  Unlock: require('../assets/images/unlock.png'),
  Warning: require('../assets/images/warning.png'),
  Clock: require('../assets/images/clock.png'),
};

export type NameIcons = keyof typeof Icons;

/** Returns an icon for the `source` of an `Image`. */
export const getImage = (name: NameIcons): ImageRequireSource => Icons[name];
