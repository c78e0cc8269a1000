interface PageStyleProps {
  /** Of the ring around what the keyboard has reached. */
  focusColor: string;
  isDark: boolean;
}

/** The phones mark what a keyboard has reached by themselves, and know the theme of their bars. */
export const PageStyle = (_props: PageStyleProps) => null;
