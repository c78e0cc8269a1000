import { Configs } from '../../configs.ts';
import { formatDecimal } from '../../decimal.ts';
import { decimalTypes, LOCALE_STYLES } from '../FormatAmount/currencyUtils.ts';

export interface InputState {
  /** What the field shows. */
  formatted: string;
  /** The same amount without thousand separators, and with a point before the decimals. */
  unformatted: string;
}

interface Change<State extends InputState> {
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
}: Change<State>): State {
  const { locale } = Configs.getConfigs() ?? {};
  const isInverted = locale ? LOCALE_STYLES[locale]?.decimal === decimalComma : Boolean(invertSeparators);
  const decimal = isInverted ? decimalComma : decimalDot;
  const raw = value ?? '';
  if (raw.endsWith(decimal) && raw.indexOf(decimal) < raw.length - 1) return state;

  const clean = raw.replace(isInverted ? /[^\d,]/g : /[^\d.]/g, '');
  if (!/^\d+([.,]\d*)?$/.test(clean))
    return { ...state, formatted: raw, unformatted: raw.replace(decimal, decimalDot) };
  const plain = clean.replace(decimal, decimalDot);
  if (plain.split(decimalDot).some((part) => Number(part) > Number.MAX_SAFE_INTEGER)) return state;

  const group = isInverted ? decimalDot : decimalComma;
  const trailing = clean.endsWith(decimal) ? decimal : '';
  return { ...state, formatted: formatDecimal(plain, decimal, group) + trailing, unformatted: plain };
}

export default { inputState, handleChange };
