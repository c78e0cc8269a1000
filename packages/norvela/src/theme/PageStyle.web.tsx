import { useEffect } from 'react';
import type { PageStyle as Contract } from './PageStyle';

/**
 * The reasons for the rules, in their order:
 * - An option in a list has its outline inside, because the list would cut it off.
 * - Safari on phones zooms in on the whole page when a field with text below 16 px gets the focus, and doesn't
 *   zoom out again.
 * - Text fields show their focus by their line, border and cursor, and a title that is focused to be read out
 *   needs no outline.
 * - If the system forces its own colours, it removes all backgrounds. Switches and the entered digits of a PIN
 *   consist only of a background, so they keep their colours. A selected item differs only by its background,
 *   so it gets an outline.
 */
const getCss = (focusColor: string, isDark: boolean) => `
:root { color-scheme: ${isDark ? 'dark' : 'light'} }
:focus-visible { outline: 2px solid ${focusColor}; outline-offset: 2px }
[role=option]:focus-visible, [role=dialog] [role=radio]:focus-visible { outline-offset: -2px }
[role=searchbox] { font-size: 16px !important }
input:focus-visible, textarea:focus-visible, [tabindex='-1']:focus-visible { outline: none }
[role=switch], [role=progressbar] { forced-color-adjust: none }
@media (forced-colors: active) {
  [role][aria-checked=true]:not(:focus-visible), [role][aria-selected=true]:not(:focus-visible) {
    outline: 2px solid Highlight;
  }
}`;

/**
 * Scrolls the focused element fully into view. In a row that scrolls sideways, browsers by themselves may
 * show only the element's edge.
 */
const scrollToFocusedElement = ({ key }: KeyboardEvent) => {
  if (key === 'Tab') document.activeElement?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
};

/**
 * Outlines the element that has the keyboard focus, and gives the browser's own parts, such as scroll bars,
 * the theme.
 */
export function PageStyle({ focusColor, isDark }: Parameters<typeof Contract>[0]) {
  useEffect(() => {
    // An alert renders a second `ThemeProvider`, and closing the alert would remove a shared listener for
    // both.
    const handleKeyUp = (event: KeyboardEvent) => scrollToFocusedElement(event);
    document.addEventListener('keyup', handleKeyUp);
    return () => document.removeEventListener('keyup', handleKeyUp);
  }, []);
  return <style>{getCss(focusColor, isDark)}</style>;
}
