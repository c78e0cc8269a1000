interface PageStyleProps {
  /** Colour of the outline around the element that has the keyboard focus. */
  focusColor: string;
  isDark: boolean;
}

/** Does nothing: phones mark the element with the keyboard focus and colour their bars by themselves. */
export const PageStyle = (_props: PageStyleProps) => null;
