import type { AboveKeyboard as Contract } from './AboveKeyboard';

/** A browser makes the room itself. */
export const AboveKeyboard: typeof Contract = ({ children }) => children;
