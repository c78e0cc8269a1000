export const SWITCH_SIZE = { width: 48, height: 25 };
/** The knob's distance from the ends of the track. */
export const BORDER_SIZE = 5;
export const CIRCLE_DIAMETER = 18;
