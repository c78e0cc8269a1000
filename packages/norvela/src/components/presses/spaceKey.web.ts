import type { ViewProps } from 'react-native';

/** Drawn, these answer to Enter alone. A browser's own are pressed with the space bar too. */
const CHOICES = ['radio', 'checkbox', 'switch', 'option', 'tab', 'combobox'];

export const spaceKey: ViewProps = {
  onKeyDown: (event) => {
    const { key, repeat, target } = event.nativeEvent as unknown as KeyboardEvent;
    if (key !== ' ' || !(target instanceof HTMLElement)) return;
    if (!CHOICES.includes(target.getAttribute('role') ?? '')) return;
    // The page would scroll.
    event.preventDefault();
    if (!repeat) target.click();
  },
};
