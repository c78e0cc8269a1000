import type { ScreenEntry } from '@/app/shared/screens/createScreenGroup';

/** The trading account: its balances, orders, transfers and fees. */
export const accountScreens: readonly ScreenEntry[] = [];
