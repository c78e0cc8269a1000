/** The tabs that the home's bar may hold; the names are those of the server's bar too. */
const TAB_NAMES = ['Dashboard', 'Wallet', 'Card', 'MenuNavBar', 'Orvane', 'Trade', 'Settings'] as const;

export type TabName = (typeof TAB_NAMES)[number];

export const isTabName = (name: string): name is TabName => TAB_NAMES.some((tab) => tab === name);
