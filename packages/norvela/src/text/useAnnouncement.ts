import type { ReactNode } from 'react';

/** Does nothing: browsers and Android announce live regions by themselves. */
export const useAnnouncement = (_text: ReactNode): void => undefined;
