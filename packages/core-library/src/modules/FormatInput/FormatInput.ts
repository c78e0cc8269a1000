import { Configs } from '../../configs.ts';
import { formatDecimal } from '../../decimal.ts';
import { decimalTypes, LOCALE_STYLES } from '../FormatAmount/currencyUtils.ts';

export interface InputState {
  /** What the field shows. */
  formatted: string;
  /** The same amount without thousand separators, and with a point before the decimals. */
  unformatted: string;
}

interface InputChange<State extends InputState> {
  value: string | null | undefined;
  state: State;
  /** Whether a comma separates the decimals. Used only if no locale is configured. */
  invertSeparators?: boolean;
}

const { decimalComma, decimalDot } = decimalTypes;

export function inputState(): InputState {
  return { formatted: '', unformatted: '' };
}

/** Returns the state after a keystroke, or the same state if the keystroke isn't allowed. */
export function handleChange<State extends InputState>({
  value,
  state,
  invertSeparators,
}: InputChange<State>): State {
  const { locale } = Configs.getConfigs() ?? {};
  const isInverted = locale ? LOCALE_STYLES[locale]?.decimal === decimalComma : Boolean(invertSeparators);
  const decimalSeparator = isInverted ? decimalComma : decimalDot;
  const text = value ?? '';
  const isSecondSeparator =
    text.endsWith(decimalSeparator) && text.indexOf(decimalSeparator) < text.length - 1;
  if (isSecondSeparator) return state;

  const cleaned = text.replace(isInverted ? /[^\d,]/g : /[^\d.]/g, '');
  const isNumber = /^\d+([.,]\d*)?$/.test(cleaned);
  if (!isNumber) {
    return { ...state, formatted: text, unformatted: text.replace(decimalSeparator, decimalDot) };
  }
  const digits = cleaned.replace(decimalSeparator, decimalDot);
  const isTooLarge = digits.split(decimalDot).some((part) => Number(part) > Number.MAX_SAFE_INTEGER);
  if (isTooLarge) return state;

  const thousandSeparator = isInverted ? decimalDot : decimalComma;
  // `formatDecimal` drops a separator without decimals, but the customer has just typed it.
  const typedSeparator = cleaned.endsWith(decimalSeparator) ? decimalSeparator : '';
  return {
    ...state,
    formatted: formatDecimal(digits, decimalSeparator, thousandSeparator) + typedSeparator,
    unformatted: digits,
  };
}

export default { inputState, handleChange };
