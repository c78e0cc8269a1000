import type { StrokeKey, TextColorKey } from '@zelto/norvela';

interface FieldState {
  isFocused: boolean;
  error: boolean;
  text: string | undefined;
  disabled: boolean;
  success: boolean;
}

/** Returns the key of a field's colours. An error changes them only in a focused field with a text. */
function getColorKey({ isFocused, error, text, disabled, success }: FieldState) {
  if (isFocused && error && text) return 'error';
  if (disabled) return 'disabled';
  if (success) return 'success';
  return isFocused ? 'focused' : 'rest';
}

const textColors = {
  error: 'error',
  disabled: 'disabled',
  success: 'success',
  focused: 'primary',
  rest: 'neutralDark',
} as const satisfies Record<string, TextColorKey>;

const borderColors = {
  error: 'error',
  disabled: 'neutralLighter',
  success: 'success',
  focused: 'primary',
  rest: 'neutralLight',
} as const satisfies Record<string, StrokeKey>;

/** Colour of the label. */
export const textColor = (state: FieldState): TextColorKey => textColors[getColorKey(state)];

/**
 * Colour of a label on the page's background. There, success is dark green, since small letters in the
 * lighter green are hard to read.
 */
export function labelColor(state: FieldState): TextColorKey {
  const color = textColor(state);
  return color === 'success' ? 'successDark' : color;
}

/** Colour of the underline or the frame. */
export const borderColor = (state: FieldState): StrokeKey => borderColors[getColorKey(state)];
