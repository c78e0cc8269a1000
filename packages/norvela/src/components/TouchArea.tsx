interface TouchAreaProps {
  /** How far the touch area reaches beyond its control, in points. */
  reach: number;
}

/** The phones widen a control by its `hitSlop`. */
export const TouchArea = (_props: TouchAreaProps) => null;
