import { useEffect } from 'react';
import type { PageStyle as Contract } from './PageStyle';

/**
 * A text field shows its focus by its line, its border and the cursor, a title that is read out by nothing. A row of
 * choices has its frame within: the list would cut it off. Safari on phones enlarges the whole page for a field with
 * letters below 16 px, and leaves it so. Where the system sets the colours it takes away all backgrounds: a switch and
 * the typed digits of a PIN are nothing else, and what is chosen differs by nothing else.
 */
const rules = (focusColor: string, isDark: boolean) => `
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

/** The browser is content with the edge of what the keyboard has reached, in a row that goes on beside the screen. */
const showWhole = ({ key }: KeyboardEvent) => {
  if (key === 'Tab') document.activeElement?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
};

/** Marks what the keyboard has reached, and gives the browser's own parts, such as scroll bars, the theme. */
export function PageStyle({ focusColor, isDark }: Parameters<typeof Contract>[0]) {
  useEffect(() => {
    // An alert has a theme of its own, and takes only its own listener with it.
    const listen = (event: KeyboardEvent) => showWhole(event);
    document.addEventListener('keyup', listen);
    return () => document.removeEventListener('keyup', listen);
  }, []);
  return <style>{rules(focusColor, isDark)}</style>;
}
