import type { useKeyboardCover as Contract } from './useKeyboardCover';

/** Always 0, because browsers make room for the on-screen keyboard themselves. */
export const useKeyboardCover: typeof Contract = () => 0;
