import type { StrokeKey, TextColorKey } from '@zelto/norvela';

/**
 * Returns the state that decides a field's colours. An error changes them only in a focused field with a
 * text.
 */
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
export const textColor = (...args: Facts): TextColorKey => textColors[stateOf(...args)];

/**
 * Colour of a label on the page's background. There, success is dark green, since small letters in the
 * lighter green are hard to read.
 */
export function labelColor(...args: Facts): TextColorKey {
  const color = textColor(...args);
  return color === 'success' ? 'successDark' : color;
}

/** Colour of the underline or the frame. */
export const borderColor = (...args: Facts): StrokeKey => borderColors[stateOf(...args)];
