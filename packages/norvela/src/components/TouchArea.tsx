interface TouchAreaProps {
  /** How far the touch area reaches beyond its control, in points. */
  reach: number;
}

/** Does nothing on phones, where `hitSlop` enlarges the touch area. */
export const TouchArea = (_props: TouchAreaProps) => null;
