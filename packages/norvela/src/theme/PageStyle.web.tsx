import type { PageStyle as Contract } from './PageStyle';

/** A text field shows its focus by its line, its border and the cursor, a title that is read out by nothing. */
const rules = (focusColor: string, isDark: boolean) => `
:root { color-scheme: ${isDark ? 'dark' : 'light'} }
:focus-visible { outline: 2px solid ${focusColor}; outline-offset: 2px }
input:focus-visible, textarea:focus-visible, [tabindex='-1']:focus-visible { outline: none }`;

/** Marks what the keyboard has reached, and gives the browser's own parts, such as scroll bars, the theme. */
export const PageStyle = ({ focusColor, isDark }: Parameters<typeof Contract>[0]) => (
  <style>{rules(focusColor, isDark)}</style>
);
