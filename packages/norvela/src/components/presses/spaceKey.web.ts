import type { ViewProps } from 'react-native';

/**
 * Controls with these roles react only to Enter if they aren't native elements. Native ones react to the
 * space bar too.
 */
const CHOICES = ['radio', 'checkbox', 'switch', 'option', 'tab', 'combobox'];

export const spaceKey: ViewProps = {
  onKeyDown: (event) => {
    const { key, repeat, target } = event.nativeEvent as unknown as KeyboardEvent;
    if (key !== ' ' || !(target instanceof HTMLElement)) return;
    if (!CHOICES.includes(target.getAttribute('role') ?? '')) return;
    // Keeps the page from scrolling.
    event.preventDefault();
    if (!repeat) target.click();
  },
};
