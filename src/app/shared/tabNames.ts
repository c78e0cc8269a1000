/** The tabs that the bottom bar may contain. The back end uses the same names. */
const TAB_NAMES = ['Dashboard', 'Wallet', 'Card', 'MenuNavBar', 'Orvane', 'Trade', 'Settings'] as const;

export type TabName = (typeof TAB_NAMES)[number];

export const isTabName = (name: string): name is TabName => TAB_NAMES.some((tab) => tab === name);
