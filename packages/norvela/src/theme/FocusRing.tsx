interface FocusRingProps {
  color: string;
}

/** The phones mark what a connected keyboard has reached by themselves. */
export const FocusRing = (_props: FocusRingProps) => null;
