import type { useKeyboardCover as Contract } from './useKeyboardCover';

/** A browser makes the room itself. */
export const useKeyboardCover: typeof Contract = () => 0;
