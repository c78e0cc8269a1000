interface TouchAreaProps {
  /** How far the touch area extends beyond its control, in points. */
  hitSlop: number;
}

/** Does nothing on phones, where `hitSlop` enlarges the touch area. */
export const TouchArea = (_props: TouchAreaProps) => null;
