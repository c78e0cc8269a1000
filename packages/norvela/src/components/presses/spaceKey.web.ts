import type { ViewProps } from 'react-native';

/**
 * Controls with these roles react only to Enter if they aren't native elements. Native ones react to the
 * space bar too.
 */
const ROLES_WITHOUT_SPACE_KEY = ['radio', 'checkbox', 'switch', 'option', 'tab', 'combobox'];

export const spaceKeyProps: ViewProps = {
  onKeyDown: (event) => {
    // React Native's type of the native event lacks the browser's `target`.
    const { key, repeat, target } = event.nativeEvent as unknown as KeyboardEvent;
    if (key !== ' ' || !(target instanceof HTMLElement)) return;
    const role = target.getAttribute('role') ?? '';
    if (!ROLES_WITHOUT_SPACE_KEY.includes(role)) return;
    // The space bar would otherwise also scroll the page.
    event.preventDefault();
    if (!repeat) target.click();
  },
};
