import { Platform } from 'react-native';

/**
 * For lists in which the customer chooses an item. In a browser, recycled rows aren't in their visible order
 * in the page, and the Tab key would skip some of them. All rows are therefore rendered there.
 */
export const renderAllRowsProps = Platform.OS === 'web' ? { drawDistance: 20_000 } : {};
