import { createContext } from 'react';

/** False around a screen that another one covers: its dialogs would lie over that one. */
export const DialogsAllowed = createContext(true);
