import type { ReactNode } from 'react';

/** Browsers and Android speak what is marked as live by themselves. */
export const useAnnouncement = (_text: ReactNode): void => undefined;
