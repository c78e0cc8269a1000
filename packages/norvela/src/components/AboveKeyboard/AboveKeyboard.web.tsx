import type { AboveKeyboard as Contract } from './AboveKeyboard';

/** Does nothing: browsers make room for the on-screen keyboard themselves. */
export const AboveKeyboard: typeof Contract = ({ children }) => children;
