import type { ScreenEntry } from '@/app/shared/screens/createScreenGroup';

/** The market: its pairs, the order book and the chart. */
export const marketScreens: readonly ScreenEntry[] = [];
