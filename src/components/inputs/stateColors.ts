import type { StrokeKey, TextColorKey } from '@zelto/norvela';

/** Returns the state that decides a field's colours. An error counts only in a focused field with a text. */
function stateOf(
  focused: boolean,
  error: boolean,
  text: string | undefined,
  disabled: boolean,
  success: boolean,
) {
  if (focused && error && text) return 'error';
  if (disabled) return 'disabled';
  if (success) return 'success';
  return focused ? 'focused' : 'rest';
}

type Facts = Parameters<typeof stateOf>;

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
export const textColor = (...facts: Facts): TextColorKey => textColors[stateOf(...facts)];

/** Colour of the label on the page's background, where small green letters need the darker green. */
export function labelColor(...facts: Facts): TextColorKey {
  const color = textColor(...facts);
  return color === 'success' ? 'successDark' : color;
}

/** Colour of the underline or the frame. */
export const borderColor = (...facts: Facts): StrokeKey => borderColors[stateOf(...facts)];
